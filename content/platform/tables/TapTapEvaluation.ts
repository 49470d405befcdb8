import { table } from '#content/table';
import { pb } from '#protocol/pb';

/** Asks for a rating at most `LimitTimes` a day. `Params` says at which red hero recruited that day. */
export default table('TapTapEvaluation', [
  { SceneID: pb.TAP_TAP_EVALUATION_SCENE.TAP_TAP_EVALUATION_SCENE_RED_CARD, LimitTimes: 1, Params: '3' },
]);
