/*
 * Builds the tutorial's scripts as data: each entry pairs a start point with an ordered list of
 * steps. Small factories turn ids, text keys and target finders into step records, and
 * `withReports` then adds analytics numbers by matching step ids. `NoviceModule.startNovice` reads
 * the list for a point and hands it to the tutorial view; a point without an entry starts nothing.
 * `getTargetView` looks a step up by id and takes the first match, so ids must be unique within a
 * script. They may be out of order: NoviceUpgradeHero runs 4, 12, 5, 13, 6.
 */
import { UnitStartPoint } from '#battle/units/core/UnitConst';
import { fakeMap, languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { LocationConst } from '#ui/lists/LocationConst';
import { NoviceStartPoint as Point } from '#ui/menu/NoviceStartPoint';
import { type MonsterEntry, type NoviceStep, NoviceStepType as Type } from './NoviceStep';
import { type Finder, targets } from './noviceTargets';

/**
 * Passed as the speaker of a line, so it ends up in `diaglog.heroUnitID`. Lines built without it
 * leave that field undefined and are spoken by the guide.
 */
const KNIGHT = 82006;
/**
 * First element of each entry built by `slimes`, so the steps that hide, show and collide monsters
 * refer to the same unit id.
 */
const SLIME = 8001101;
/**
 * This and the next two ids are given to `mapButton` as `buildingID`. The finder decides where the
 * building is looked for: NoviceNewTraining passes `targets.city` with this id, NoviceTraining
 * uses the default `targets.mapButtons`.
 */
const TRAINING_GROUND = 4000002;
const PUB = 4000003;
const GUARDIANS = 4000005;

/**
 * `more` is spread last, so a `stepID` or `stepType` in it would replace the arguments. Changing
 * an id has effects beyond the list: `withReports` matches by it, and
 * `NoviceModule.onMoveWorldCamera` moves the camera only for step 8 of NoviceStart and step 1 of
 * NoviceStartBoss. For other ids it returns without calling `onBack`.
 */
const step = (stepID: number, stepType: Type, more?: Partial<NoviceStep>): NoviceStep => ({ stepID, stepType, ...more });
/**
 * Takes the complete text key, for texts outside the `novice_tip_` prefix such as
 * `novice_tip2_content1`. The text is looked up while the step is built, so the step holds the
 * string and not the key.
 */
const line = (stepID: number, key: string, heroUnitID?: number): NoviceStep =>
  step(stepID, Type.NoviceStep_Diaglog, { diaglog: { content: languages[key], heroUnitID, toward: LocationConst.LEFT } });
/**
 * `tip(2, 'atk_content1')` reads the text `novice_tip_atk_content1`. Callers that build several
 * tips from one start id use up consecutive ids: `wakingDialogue(3)` takes 3 to 7, so the next
 * step in NoviceForcedTeleportation is 8.
 */
const tip = (stepID: number, name: string, speaker?: number): NoviceStep => line(stepID, `novice_tip_${name}`, speaker);
/** A line of dialogue during which the player can already walk. */
const steerableTip = (stepID: number, name: string): NoviceStep => ({ ...tip(stepID, name), canSteer: true });
/**
 * Leaves `mapButton` unset, which tells this step apart from one aimed at a button on the map.
 * Without a finder, `getTargetView` gives `findTarget` just the script and the step id to go by.
 */
const finger = (stepID: number, target?: Finder): NoviceStep => step(stepID, Type.NovcieStep_MaskFinger, { target });
/**
 * The `mapButton` object is set even if no building is given: `mapButton(1)` yields `{ buildingID:
 * undefined }`, and its presence marks the step as pointing at the map. The default finder applies
 * when the third argument is omitted.
 */
const mapButton = (stepID: number, buildingID?: number, target = targets.mapButtons): NoviceStep =>
  step(stepID, Type.NovcieStep_MaskFinger, { target, mapButton: { buildingID } });
/**
 * Takes seconds, unlike `REMINDER_PAUSE` in NoviceModule, which is in milliseconds.
 */
const pause = (stepID: number, seconds: number): NoviceStep => step(stepID, Type.NoviceStep_Delay, { delay: seconds });

/**
 * Makes one entry per map point, all with the same flag: `slimes(false)` gives [8001101, 1,
 * 1001008, false] and the same for 1001012 and 1001013. NoviceAttackTips passes false to show the
 * monsters and true for the collision step, so both address the same three points. A point added
 * here reaches every step that uses `slimes`.
 */
const slimes = (marksCollision: boolean) => ({
  monster: [1001008, 1001012, 1001013].map((point): MonsterEntry => [SLIME, 1, point, marksCollision]),
});
/** Adds the step numbers for analytics, by step id. */
const withReports = (reports: Readonly<Record<number, number>>, steps: readonly NoviceStep[]): NoviceStep[] =>
  steps.map(step => ({ ...step, report: reports[step.stepID] }));
/** The dialogue in which the knight wakes up on the beach. */
const wakingDialogue = (first: number): NoviceStep[] => [
  tip(first, 'content1', KNIGHT),
  tip(first + 1, 'content2', KNIGHT),
  tip(first + 2, 'content3'),
  tip(first + 3, 'content4', KNIGHT),
  tip(first + 4, 'content7'),
];

/** The steps of all tutorial scripts. */
export const NoviceStepMap = fakeMap<Point, readonly NoviceStep[]>(() => [
  // --- the island
  [
    Point.NoviceStart,
    withReports({ 1: 1001, 2: 1002, 4: 1003, 8: 1004 }, [
      ...wakingDialogue(1),
      tip(6, 'content15', KNIGHT),
      tip(7, 'content16'),
      step(8, Type.NoviceStep_MoveCamera),
      tip(9, 'content9'),
      tip(10, 'content10'),
      tip(11, 'content11'),
      tip(12, 'content12', KNIGHT),
      steerableTip(13, 'content13'),
      steerableTip(14, 'content14'),
      step(15, Type.NovcieStep_AtkOprTips),
      pause(16, 0.5),
    ]),
  ],
  [
    Point.NoviceAttackTips,
    withReports({ 1: 1005, 2: 1006, 3: 1007, 4: 1008, 5: 1009 }, [
      mapButton(1),
      tip(2, 'atk_content1'),
      steerableTip(3, 'atk_content2'),
      step(4, Type.NovcieStep_AtkOprTips),
      step(5, Type.NovcieStep_ShowMonster, slimes(false)),
      step(6, Type.NoviceStep_PauseMapView),
      pause(7, 1.5),
      step(8, Type.NovcieStep_CollisionMonster, slimes(true)),
      step(9, Type.NoviceStep_ResumeMapView),
    ]),
  ],
  [Point.NoviceHelpHero, withReports({ 1: 1010, 2: 1011 }, [tip(1, 'help_hero_content1'), mapButton(2)])],
  [
    Point.NoviceHelpHeroAfter,
    withReports({ 1: 1013, 2: 1014, 3: 1015, 5: 1016, 6: 1017 }, [
      tip(1, 'get_hero_content1'),
      tip(2, 'get_hero_content2'),
      finger(3, targets.story),
      tip(4, 'get_hero_content3'),
      finger(5, targets.story),
      steerableTip(6, 'unlock_misty_content1'),
    ]),
  ],
  [Point.NoviceSelectHero, withReports({ 1: 2020, 2: 2021 }, [finger(1, targets.menu), tip(2, 'select_hero_content1')])],
  [
    Point.NoviceHelpLastHero,
    withReports({ 3: 2012, 4: 2013 }, [
      finger(1, targets.story),
      pause(2, 0.5),
      tip(3, 'help_last_hero_content1'),
      steerableTip(4, 'help_last_hero_content2'),
    ]),
  ],
  [Point.NoviceUnlockMisty, withReports({ 1: 1019 }, [steerableTip(1, 'unlock_misty_content2')])],
  [Point.NoviceStartBoss, [step(1, Type.NoviceStep_MoveCamera), tip(2, 'content5'), steerableTip(3, 'content6')]],
  [
    Point.NoviceForcedTeleportation,
    [
      pause(0, 1),
      line(1, 'Novice_ForcedTeleportation_content'),
      step(2, Type.NoviceStep_ForcedTeleportation),
      ...wakingDialogue(3),
      steerableTip(8, 'content8'),
    ],
  ],
  [Point.NoviceGoNextMap, withReports({ 1: 1024 }, [tip(0, 'go_next_map_content1'), tip(1, 'go_next_map_content3'), mapButton(2)])],

  // --- the village
  [Point.NoviceNewMap, [mapButton(1), pause(2, 1.5), step(3, Type.NoviceStep_ShowArrow, { arrowDir: 2 })]],
  [Point.NoviceNewStart, [line(1, 'novice_tip2_content1'), line(2, 'novice_tip2_content2'), mapButton(3, PUB, targets.city)]],
  [
    Point.NovicePub,
    withReports({ 1: 2027, 2: 2028, 3: 2029, 4: 2030 }, [
      line(0, 'novice_tip2_content3'),
      mapButton(1, PUB),
      pause(6, 1),
      tip(2, 'pub_content1'),
      tip(3, 'pub_content2'),
      finger(4, targets.pub),
      finger(5, targets.pub),
    ]),
  ],
  [
    Point.NoviceUpgradeHero,
    withReports({ 1: 2034, 2: 2035, 3: 2036, 4: 2037, 5: 2038 }, [
      pause(0, 1),
      tip(1, 'pub_content3'),
      tip(2, 'pub_content4'),
      finger(3, targets.menu),
      finger(4, targets.heroesPage),
      tip(12, 'pub_content6'),
      finger(5, targets.levelPage),
      tip(13, 'pub_content7'),
      finger(6, targets.detail),
      finger(7, targets.heroesPage),
      tip(9, 'pub_content5'),
      finger(8, targets.heroes),
      finger(10, targets.menu),
      finger(11, targets.teleport),
    ]),
  ],
  [
    Point.NoviceHeroEquipment,
    [
      line(1, 'novice_heroEquipment_content1'),
      line(2, 'novice_heroEquipment_content2'),
      finger(3, targets.menu),
      finger(4, targets.heroesPage),
      finger(5, targets.detail),
      finger(6, targets.equipmentPage),
      finger(7, targets.equipmentTip),
      finger(8, targets.detail),
      finger(9, targets.heroes),
    ],
  ],
  [Point.NoviceNewTraining, [tip(1, 'newtraining_content1'), mapButton(2, TRAINING_GROUND, targets.city)]],
  [
    Point.NoviceTraining,
    withReports({ 1: 2005, 2: 2006, 3: 2007, 4: 2008, 5: 2009 }, [
      mapButton(1, TRAINING_GROUND),
      tip(2, 'training_content1'),
      tip(3, 'training_content2'),
      finger(4, targets.training),
      finger(5, targets.trainingPopup),
    ]),
  ],
  [
    Point.NoviceFindMorePartner,
    [tip(1, 'find_more_partner_content1'), step(2, Type.NoviceStep_ShowArrow, { unitPoint: UnitStartPoint.Area1_1 })],
  ],
  [
    Point.NoviceAdvancedTraining,
    withReports({ 1: 2015, 2: 2016, 3: 2017, 4: 2018 }, [
      tip(1, 'advanced_training_content1'),
      tip(2, 'advanced_training_content2'),
      finger(3, targets.training),
      finger(4, targets.trainingPopup),
    ]),
  ],
  [
    Point.NoviceShouhuling,
    [tip(0, 'shouhuling_content0'), mapButton(1, GUARDIANS), tip(2, 'shouhuling_content1'), tip(3, 'shouhuling_content2')],
  ],

  // --- unused scripts
  [
    Point.NovicePreDeal,
    [
      step(1, Type.NoviceStep_HideOperationView),
      step(2, Type.NoviceStep_HideResProgress),
      step(3, Type.NoviceStep_HideMainTask),
      step(4, Type.NovcieStep_HideMonster, slimes(true)),
    ],
  ],
  [Point.NoviceNewMoveOprTips, [step(1, Type.NovcieStep_MoveOprTips), pause(2, 0.5)]],
  [Point.NoviceNewAttackTips, [step(1, Type.NovcieStep_AtkOprTips), pause(2, 0.5)]],
  [
    Point.NoviceGoddess,
    [
      finger(1),
      tip(2, 'goddess_content1'),
      step(3, Type.NoviceStep_ShowArrow, { buildType: pb.FUNCTION_BUILDING_TYPE.FUNCTION_BUILDING_TYPE_GODDESS }),
    ],
  ],
  [Point.NoviceMainTask, withReports({ 1: 1020 }, [finger(1, targets.story)])],
  [Point.NoviceGameTips, [1, 2, 3].map(id => tip(id, `more_game_opration_content${id}`))],
  [Point.NoviceSaveAllHero, [tip(1, 'save_all_hero_content1')]],
  [Point.NoviceGoToTrialTower, [1, 2, 3].map(id => finger(id))],
]);
