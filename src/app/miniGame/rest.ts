import { useRemotePictures } from '#engine/assets/remoteImage';
import { useAudioOutput } from '#engine/audio/audioOutput';
import { SlicedSynthesizer } from '#engine/audio/slicedSynthesizer';
import { WebAudioOutput } from '#engine/audio/webAudio';
import { application } from '#engine/host/application';
import { useLinks } from '#engine/host/page';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { openResources } from '../resources';
import { type Host, host } from './host';

// Connects the game to the host's services, except for those that the launch screen needs.
openResources(path =>
  new Promise<string | null>(done => {
    const answers = { success: ({ data }: { data: unknown }) => done(String(data)), fail: () => done(null) };
    host.getFileSystemManager().readFile({ filePath: `game/data/${path}`, encoding: 'utf8', ...answers });
  }).then(text => text && JSON.parse(text)),
);
// One family of hosts has a different name for this function. Older hosts have neither, so there is no sound.
const other = host as { getAudioContext?: Host['createWebAudioContext'] };
const context = host.createWebAudioContext?.() ?? other.getAudioContext?.();
if (context) {
  useAudioOutput(new WebAudioOutput(context as unknown as AudioContext, new SlicedSynthesizer()));
  // The host doesn't resume the sound after an alarm or a call. If the game is in the background, it does so itself on returning.
  host.onAudioInterruptionEnd?.(() => {
    if (!application.isHidden) (context as unknown as AudioContext).resume().catch(() => {});
  });
}
// These hosts can't open web pages, so the address is copied for the player's browser.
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
