import { mapOf } from '../mapOf';

/** The second map: snow, a frozen lake, and a road that ends at a lonely outpost. */
export default mapOf({
  plan: `
^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^......^^^.......^^^.......^
^....P.P.............P.P...^
^.........P.P....P........^^
^..Pw...P..w.....iiiiP..P.^^
^..s........s...iiiii.....^^
^.............Piiiiiii..P.^^
^......P...P...iiiiiii.....^
^..............iiiiiiis..P.^
^.P...P........iiiiiii.....^
^...........P..Piiiiii...P.^
^.......P.....w.iiiii......^
^...............iiiii..wP..^
^.............H..iii.......^
^..,,,,,,,,,,,,,,,,,,,,,,..^
^.....^^^^^...,............^
^....^^^^^R...,...........^^
^...P^^^^^^^..,.P....P....^^
^.w..^^^R^^^..,...........^^
^....^R^^^^...,.P.....P....^
^.....^^^^R...,..........P.^
^....P.^^^....,..P..P......^
^.......P...P.,........P...^
^..P..........,.P...P......^
^.......w.....,...P....P.P.^
^.....P..P....,.P..........^
^......^^^.......^^^.......^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^`,
  ground: {
    '.': ['Ground/snow1', 'Ground/snow2', 'Ground/snow1'],
    i: ['Ground/ice'],
    '^': ['Ground/rock1'],
    ',': ['Ground/path1', 'Ground/path2'],
  },
  blocked: 'H',
  things: {
    H: { ground: '.', picture: 'Buildings/watchtower', unitID: 5000006 },
    P: { ground: '.', picture: 'Nature/snowfir', unitID: 5000013 },
    R: { ground: '^', group: 'materialLayer', point: 'material' },
    s: { ground: '.', group: 'materialLayer', point: 'material' },
    w: { ground: '.', group: 'monsterLayer', point: 'monster' },
  },
  places: { 1: [4, 14], 2: [18, 9], 3: [8, 6], 4: [20, 20], 5: [8, 18], 7: [14, 13] },
});
