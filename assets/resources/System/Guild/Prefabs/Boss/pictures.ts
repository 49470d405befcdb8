/*
 * Registers the pictures for two texture folders as a side effect of being imported. The first
 * folder gives the same backdrop for each name; the second looks the name up in ofRanks.
 */
import { words } from '#art/folders/compose';
import { backdropPicture, bannerPicture } from '#art/scenes/scenes';
import { theme, themes } from '#art/scenes/themes';
import { ui } from '#art/ui/ui';
import { registerPictures } from '#engine/picture';

/**
 * The values are functions, so a picture is made only when it is asked for.
 */
const ofRanks = {
  charts_01: () => ui.card,
  charts_02: () => ui.cardOwn,
  tittle01: () => words('个人伤害榜', 'gold'),
  tittle02: () => words('公会讨伐榜', 'gold'),
  bg_self: () => bannerPicture(theme('cavern', '#f0643c', null)),
  bg_server: () => bannerPicture(theme('hall', '#b42c34', null)),
};
registerPictures('System/Guild/Textures/Boss', () => backdropPicture(themes.guildBoss));
// An unknown name gives undefined. Going through a Map keeps a name such as toString from finding
// a member inherited from Object.
registerPictures('System/Guild/Textures/Boss/Rank', name => new Map(Object.entries(ofRanks)).get(name)?.());
