import { useRemotePictures } from '#engine/assets/remoteImage';
import { useAudioOutput } from '#engine/audio/audioOutput';
import { SlicedSynthesizer } from '#engine/audio/slicedSynthesizer';
import { WebAudioOutput } from '#engine/audio/webAudio';
import { openResources } from '../resources';
import { host } from './host';

/** The rest of what the host gives to the game. */
openResources(
  path =>
    new Promise(done => {
      const answers = { success: ({ data }: { data: unknown }) => done(String(data)), fail: () => done(null) };
      host.getFileSystemManager().readFile({ filePath: `game/data/${path}`, encoding: 'utf8', ...answers });
    }),
);
useAudioOutput(new WebAudioOutput(host.createWebAudioContext() as unknown as AudioContext, new SlicedSynthesizer()));
useRemotePictures(
  url =>
    new Promise((done, fail) => {
      const image = host.createImage();
      image.onload = () => done({ width: image.width, height: image.height, image: image as unknown as CanvasImageSource });
      image.onerror = () => fail(new Error(`no picture at ${url}`));
      image.src = url;
    }),
);
