/*
 * Controls the host's screen recorder and offers the finished clip for sharing. `startRecord`
 * creates a recorder and keeps it for `stopRecord`; when the recorder reports its end, a popup
 * opens, and agreeing to it shares the clip. A successful share is announced as an event.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GamePlatform } from '#settings/GamePlatform';
import { CorvelSDK } from './CorvelSDK';
import type { MediaRecorder } from './sdkOperations';

const logger = new Logger('ScreenRecording');
const canRecord = (): boolean => GamePlatform.isByteDancePlatform() || GamePlatform.isAppTTPlatform();

/** Records the screen, and shares the clip. Hosts that can't record only run the handlers. */
export const recording = {
  mediaRecorderObj: undefined as MediaRecorder | undefined,

  startRecord(onStart?: () => void, onStop?: () => void): void {
    if (!canRecord()) {
      onStart?.();
      return;
    }
    const recorder = CorvelSDK.createMediaRecorder();
    // The methods use `recording` rather than `this`, so they also work when called detached from
    // the object.
    recording.mediaRecorderObj = recorder;
    // Nothing will be recorded, so the caller is told at once that it has ended.
    if (!recorder) {
      onStop?.();
      return;
    }
    // The handlers are registered before `start`, so that no early event is missed. Pausing counts
    // as a stop and resuming as a start.
    recorder.onStart(() => onStart?.());
    recorder.onPause(() => onStop?.());
    recorder.onResume(() => onStart?.());
    recorder.onStop(result => {
      onStop?.();
      recording.showShareDialog(typeof result === 'string' ? result : (result?.videoPath ?? ''));
    });
    recorder.onError(() => onStop?.());
    recorder.start();
  },
  stopRecord(onStop?: () => void): void {
    if (canRecord()) recording.mediaRecorderObj?.stop();
    else onStop?.();
  },

  showShareDialog(path: string): void {
    void services.GameViewCtrl.showConfirmPopup({
      title: languages.common_tip,
      content: languages.share_screen_recording_tips,
      okTxt: languages.common_sure,
      cancelTxt: languages.common_cancel,
      callback: () => recording.shareScreenRecording(path),
    });
  },
  shareScreenRecording(path: string): void {
    // The path is empty if the recorder's result contained none, and then there is nothing to
    // share.
    if (!canRecord() || !path) return;
    CorvelSDK.shareAppMessage(
      { sceneId: 'shareFriend', channel: 'video', videoPath: path },
      {
        success: result => {
          logger.info(result?.videoId, '分享视频成功');
          EventManager.Instance.emit(EventEnum.SCREEN_RECORDING_SHARE_SUCC);
        },
        fail: () => logger.info('分享视频失败'),
        cancel: () => logger.info('分享取消'),
      },
    );
  },
};
