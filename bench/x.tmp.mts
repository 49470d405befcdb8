import * as b from '/work/main/bench/content.ts';
