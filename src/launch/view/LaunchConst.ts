/** The steps from the start button to the main screen. Storage keys contain their numbers. */
export const LaunchStep = {
  CHECK_GAME_VERSION: 0,
  INIT_PN_FRAMEWORK: 1,
  CONNECT_GAME_SERVER: 2,
  GAME_LOGIN_REQ: 3,
  CHECK_LATES_CONFIG: 4,
  INIT_GAME_VIEW: 5,
  COMPLETE_LAUNCH: 6,
  /** Only on native builds, between the first two steps. Fills the whole bar. */
  HOT_UPDATE: 7,
} as const;
export type LaunchStep = (typeof LaunchStep)[keyof typeof LaunchStep];

/** The part of the progress bar that a step fills. */
export interface ProgressBand {
  /** Share of the whole bar, 0 to 1. */
  readonly startProgress: number;
  readonly endProgress: number;
}
const band = (startProgress: number, endProgress: number): ProgressBand => ({ startProgress, endProgress });

export const LaunchProgress: Readonly<Record<LaunchStep, ProgressBand>> = {
  [LaunchStep.CHECK_GAME_VERSION]: band(0, 0.05),
  [LaunchStep.INIT_PN_FRAMEWORK]: band(0.05, 0.1),
  [LaunchStep.CONNECT_GAME_SERVER]: band(0.1, 0.2),
  [LaunchStep.GAME_LOGIN_REQ]: band(0.2, 0.35),
  [LaunchStep.CHECK_LATES_CONFIG]: band(0.35, 0.65),
  [LaunchStep.INIT_GAME_VIEW]: band(0.65, 1),
  [LaunchStep.COMPLETE_LAUNCH]: band(1, 1),
  [LaunchStep.HOT_UPDATE]: band(0, 1),
};

/** Why a launch failed. The player sees the number and can tell it to the support. */
export const LaunchFailedReason = {
  CORVEL_LOGIN_FAILED: 0,
  GET_GAME_INFO_FAILED: 1,
  CHECK_GAME_VERSION_FAILED: 2,
  HOT_UPDATE_FAILED: 3,
  CHECK_LATES_CONFIG_FAILED: 4,
  CONNECT_GAME_SERVER_FAILED: 5,
  GAME_LOGIN_REQ_FAILED: 6,
} as const;
export type LaunchFailedReason = (typeof LaunchFailedReason)[keyof typeof LaunchFailedReason];
