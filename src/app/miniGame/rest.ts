import { useRemotePictures } from '#engine/assets/remoteImage';
import { useAudioOutput } from '#engine/audio/audioOutput';
import { SlicedSynthesizer } from '#engine/audio/slicedSynthesizer';
import { WebAudioOutput } from '#engine/audio/webAudio';
import { application } from '#engine/host/application';
import { useLinks } from '#engine/host/page';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { openResources } from '../resources';
import { type Host, host } from './host';

// Sets up what the host offers to the game, apart from what the launch screen needs.
openResources(
  path =>
    new Promise(done => {
      const answers = { success: ({ data }: { data: unknown }) => done(String(data)), fail: () => done(null) };
      host.getFileSystemManager().readFile({ filePath: `game/data/${path}`, encoding: 'utf8', ...answers });
    }),
);
// One family of hosts has another name for this function. Older hosts have neither, and stay silent.
const other = host as { getAudioContext?: Host['createWebAudioContext'] };
const context = host.createWebAudioContext?.() ?? other.getAudioContext?.();
if (context) {
  useAudioOutput(new WebAudioOutput(context as unknown as AudioContext, new SlicedSynthesizer()));
  // An alarm or a call has stopped the sound, and the host doesn't resume it. In the background, the game does so when it comes back.
  host.onAudioInterruptionEnd?.(() => {
    if (!application.isHidden) (context as unknown as AudioContext).resume().catch(() => {});
  });
}
// These hosts open no web pages, so the address is copied for the player's browser.
useLinks(address => PlatformUtility.copyTxt(address));
useRemotePictures(
  url =>
    new Promise((done, fail) => {
      const image = host.createImage();
      image.onload = () => done({ width: image.width, height: image.height, image: image as unknown as CanvasImageSource });
      image.onerror = () => fail(new Error(`no picture at ${url}`));
      image.src = url;
    }),
);
