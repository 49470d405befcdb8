/*
 * Tests the content build from end to end, on the project's real content. The sources are read and
 * compiled once before all tests; most tests then compile a changed copy and look at the error or
 * at the files that come out. Because `sources` and `compiled` are shared, a test must spread them
 * into new objects and never alter them. The later groups test the helpers around the compiler:
 * writing a build folder, stamping a project, finding Chinese literals in code and finding missing
 * text keys.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { unzipSync } from 'fflate';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { Table, TableKey } from '#content/table';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { translatorOf } from '#framework/text/layoutTexts';
import { gameProtocol, pb } from '#protocol/pb';
import { writeOnce } from './build';
import { type Compiled, compileContent } from './compile';
import { literalsIn } from './literals';
import { readSources, type Sources } from './sources';
import { stampOf } from './stamp';
import { findMissingTexts } from './textKeys';
import { toTaiwan } from './toTaiwan';

const root = join(import.meta.dirname, '../..');
let sources: Sources;
let compiled: Compiled;
// Runs after the bodies of all `describe` blocks, so those bodies can't read `sources` or
// `compiled` themselves, only the functions in them can.
beforeAll(async () => {
  sources = await readSources(root);
  compiled = compileContent(sources);
});

/**
 * Loosens the key to any string and makes the other fields optional, so that a case can also name
 * a table that doesn't exist.
 */
type Draft = Omit<Partial<Table>, 'key'> & { key: string };
/** The authored content with one more table file. */
const withTable = (table: Draft): Sources => ({
  ...sources,
  tables: [...sources.tables, { file: 'content/test/tables/Test.ts', value: { rows: [], ...table } as unknown as Table }],
});

describe('a mistake stops the build with its place:', () => {
  // Rows are counted from 1 in messages, and the value of the first column helps to find the row.
  const place = 'content/test/tables/Test.ts, row 2 (Scene 5), column';
  // The mistake sits in the second row, so that a message which always named the first row would
  // fail the test.
  const rows = (broken: object) => [{ Scene: 1 }, { Scene: 5, ...broken }];
  // The number out of range is 2 ** 31 = 2147483648, just one above the largest int32.
  test.each<[string, Draft, string]>([
    ['value of a wrong kind', { key: 'TTFeedGameScene', rows: rows({ ContentID: 7 }) }, `${place} ContentID: expected string, not 7`],
    ['number out of range', { key: 'TTFeedGameScene', rows: rows({ Times: 2 ** 31 }) }, `${place} Times: expected int32, not 2147483648`],
    ['unknown column', { key: 'TTFeedGameScene', rows: rows({ Time: 1 }) }, `${place} Time: TTFeedGameSceneRow has no such column`],
    [
      'reference to a table',
      { key: 'TTFeedGameScene', rows: rows({ Times: 12345 }), refs: { Times: 'PropList.PropID' } },
      `${place} Times: 12345 is not in PropList.PropID`,
    ],
    [
      'reference to the world',
      { key: 'TTFeedGameScene', rows: rows({ Times: 9 }), refs: { Times: 'heroes' } },
      `${place} Times: 9 is not in heroes`,
    ],
    [
      'missing text',
      { key: 'TTFeedGameScene', rows: rows({ ContentID: 'x' }), texts: { ContentID: 'nobody_' } },
      `${place} ContentID: there is no text "nobody_x"`,
    ],
    [
      'value that stands twice',
      { key: 'TTFeedGameScene', rows: [{ Scene: 5 }, { Scene: 5 }], unique: 'Scene' },
      `${place} Scene: 5 stands in row 1 too`,
    ],
    ['unknown table', { key: 'Nonsense' }, 'content/test/tables/Test.ts: there is no table "Nonsense"'],
  ])('%s', (_, table, message) => {
    // Drops the authored files of the same table and keeps the draft, known by "/test/" in its
    // path. The draft's two rows are then the whole table, and a duplicate can only come from
    // them.
    const others = {
      ...withTable(table),
      tables: withTable(table).tables.filter(({ file, value }) => value.key !== table.key || file.includes('/test/')),
    };
    // With a string, `toThrow` looks for a part of the message, so other mistakes may be listed
    // beside the expected one.
    expect(() => compileContent(others)).toThrow(message);
  });

  // Indices inside a column count from 0, unlike rows: "two" is the second parameter of the second
  // record, hence `Infos[1].JumpParmas[1]`.
  test('broken value inside a list of records', () => {
    const table = { key: 'GetWay', rows: [{ PropID: 2, Infos: [{}, { JumpParmas: [1, 'two'] }] }] };
    const tables = [{ file: 'GetWay.ts', value: table as unknown as Table }];
    expect(() => compileContent({ ...sources, tables })).toThrow(
      'GetWay.ts, row 1 (PropID 2), column Infos[1].JumpParmas[1]: expected int32, not "two"',
    );
  });

  // The added file stands last, so the report is filed under it and names the earlier file as the
  // other owner.
  test('key that two files define', () => {
    const texts = [...sources.texts, { file: 'content/test/texts.ts', value: { common_tip: '!' }, overrides: {} }];
    expect(() => compileContent({ ...sources, texts })).toThrow(
      'content/test/texts.ts: the text "common_tip" is defined in content/framework/texts.ts too',
    );
  });

  // The translation has no placeholder at all, while the base text has some. Only the sets of
  // placeholders are compared, not the wording.
  test('translation that lacks a value', () => {
    const texts = [...sources.texts, { file: 'content/test/texts.ts', value: {}, overrides: { zh_tw: { common_level: '級' } } }];
    expect(() => compileContent({ ...sources, texts })).toThrow('zh_tw fills "common_level" with other values than the base language');
  });
});

describe('the content server', () => {
  const json = (name: string) => JSON.parse(new TextDecoder().decode(compiled.server.get(name))) as Record<string, string>;

  test('has every table, in the map and in the archive, and tables decode to the authored rows', () => {
    // Follows the same path as the names allow: `configMD5` leads to the map, and the map leads
    // from plain names to names with a digest. The map itself and the archive are not in the
    // archive, which is packed before they are added.
    const map = json(`config_md5_${compiled.configMD5}.json`);
    const archive = unzipSync(compiled.server.get(map['bundle.zip']!)!);
    for (const key of Object.keys(ConfigTables)) {
      const bytes = archive[map[`${key}.bytes`]!]!;
      expect(bytes, key).toEqual(compiled.server.get(map[`${key}.bytes`]!));
      expect(bytes.length, key).toBeGreaterThan(0);
      // A variant is encoded as a table of its own, so its rows must not be expected here.
      const files = sources.tables.map(({ value }) => value).filter(table => table.key === key && !table.variant);
      // Rows of additions come after those of the main files. The sort is stable, so files of the
      // same kind keep their order, and it works on the filtered copy, not on `sources`.
      const rows = files.sort((a, b) => Number(!!a.isAddition) - Number(!!b.isAddition)).flatMap(table => table.rows);
      // In JSON, an undefined column is left out.
      const written = JSON.parse(JSON.stringify(rows));
      // `toMatchObject` lets a decoded row have more columns than the authored one, but the number
      // of rows must be equal.
      expect((gameProtocol.type(key).Class.decode(bytes) as { Ary: object[] }).Ary, key).toMatchObject(written);
    }
    for (const name of compiled.server.keys()) expect(name).toMatch(/^[A-Za-z0-9._]+$/);
  });

  // The map keeps the plain name with "#quick"; only in the name of the served file does "#"
  // become "_".
  test('gives a test group its own variant of a table', () => {
    const { server, configMD5 } = compileContent(withTable({ key: 'ServerConstConfig', variant: 'quick', rows: [{ ShareCostTimeMs: 1 }] }));
    const map = JSON.parse(new TextDecoder().decode(server.get(`config_md5_${configMD5}.json`))) as Record<string, string>;
    expect(server.get(map['ServerConstConfig#quick.bytes']!)).not.toEqual(server.get(map['ServerConstConfig.bytes']!));
  });
});

test('all languages have the same keys, in their own letters', () => {
  const [cn, tw, overseas] = ['zh_cn', 'zh_tw', 'zh_cn_overseas'].map(name => {
    const { tracks } = JSON.parse(new TextDecoder().decode(compiled.assets.get(`Const/${name}.text.json`))) as {
      tracks: Record<string, string>[];
    };
    return tracks[0]!;
  });
  // Compares the order of the keys too. It holds because each language starts from the sorted base
  // texts, and a written translation replaces a value in its place.
  expect(Object.keys(tw!)).toEqual(Object.keys(cn!));
  expect(Object.keys(overseas!)).toEqual(Object.keys(cn!));
  expect([cn!['common_net_error'], tw!['common_net_error']]).toEqual(['网络不稳，请稍后再试', '網路不穩，請稍後再試']);
  // With a text, this code would show a toast for every service that the server doesn't have yet.
  expect(cn).not.toHaveProperty('error_code_30');
});

describe('building into a folder', () => {
  const out = mkdtempSync(join(tmpdir(), 'content-build-'));
  afterAll(() => rmSync(out, { recursive: true }));

  const files = (contents: Record<string, string>) => new Map(Object.entries(contents).map(([name, text]) => [name, Buffer.from(text)]));

  test('leaves alone what another build has put there first', () => {
    const folder = join(out, 'builds/state');
    for (const text of ['first', 'second']) writeOnce(folder, files({ 'server/a': text }));
    // The second call must neither overwrite the file nor leave a folder of its own beside
    // "state".
    expect([readFileSync(join(folder, 'server/a'), 'utf8'), readdirSync(join(out, 'builds'))]).toEqual(['first', ['state']]);
  });

  test('is done anew when the content changes or what it imports, and for nothing else', () => {
    const project = join(out, 'project');
    const sources = [
      'content/a/texts.ts',
      'src/battle/used.ts',
      'src/battle/unused.ts',
      'scripts/content/build.ts',
      'package-lock.json',
      'assets/View.ts',
    ];
    // Only the first file has content: its import is what makes `used.ts` count, while `unused.ts`
    // lies in the same folder without being imported.
    writeOnce(project, files({ ...Object.fromEntries(sources.map(name => [name, ''])), [sources[0]]: "import '#battle/used';" }));
    // The stamp is taken anew before each change, so an earlier change can't be mistaken for the
    // current one. Appending keeps the import in the first file intact. The last three files are
    // never changed here.
    const matters = sources.slice(0, 3).map(name => {
      const before = stampOf(project);
      writeFileSync(join(project, name), ';', { flag: 'a' });
      return stampOf(project) !== before;
    });
    expect(matters).toEqual([true, true, false]);
  });
});

describe('texts that stand in the code', () => {
  test('are found in quotes and templates, not in comments', () => {
    // Holds the traps for the token pattern: an apostrophe in a comment, which must not open a
    // string, and slashes inside quotes, which must not open a comment.
    const code = `// it's '注释'
      label('保存\\n'); /* '注释' */ open('https://a.test', "规则");
      text = \`第\${n}名\${isNew ? '新' : ''}\`;`;
    // "新" comes before the template around it, because expressions are searched while their places
    // are being numbered.
    expect(literalsIn(code)).toEqual(['保存\n', '规则', '新', '第{0}名{1}']);
  });

  test('are shown in the traditional script, also with their places filled', () => {
    const { assets } = compileContent({ ...sources, literals: [...sources.literals, '还差{0}级（共{1}）'] });
    const [cn, tw] = ['zh_cn', 'zh_tw'].map(name => JSON.parse(Buffer.from(assets.get(`Const/${name}.text.json`)!).toString()).tracks[0]);
    // The second text is recognised by its pattern, with 3 and 云 in the places. What fills a place
    // stays as it is, so 云 is not converted, and neither is the last text, which matches nothing.
    expect(['点击换区', '还差3级（共云）', '玩家写的话'].map(translatorOf(cn, tw))).toEqual(['點擊換區', '還差3級（共云）', '玩家写的话']);
  });

  test('keep the meaning that they have in terms', () => {
    const terms = '您可以注销账户。账号注销按照法定程序进行，特此声明。';
    // 程序 has to stay, as it means a legal procedure here; for software Taiwan says 程式.
    expect(toTaiwan(terms)).toBe('您可以註銷帳戶。帳號註銷按照法定程序進行，特此聲明。');
  });
});

describe('texts that the code names', () => {
  // A function, because `sources` is still empty when this block is set up.
  const keys = () => sources.texts.flatMap(({ value }) => Object.keys(value));

  test('are all written', () => {
    expect(findMissingTexts(root, ['src', 'assets'], keys())).toEqual([]);
  });

  test('are found by key and by family', () => {
    const folder = mkdtempSync(join(tmpdir(), 'texts-'));
    mkdirSync(join(folder, 'src'));
    const code = `languages.common_tip
      languages.nobody_wrote
      languages[\`hero_name_\${id}\`]
      languages['nor_this']
      languages[\`no_family_\${id}\`]
      languages.common_tip ?? ''`;
    writeFileSync(join(folder, 'src/View.ts'), code);
    const places = findMissingTexts(folder, ['src'], keys()).map(text => text.slice(0, text.indexOf(' there')));
    // Stands before the expectation, so that the folder is removed even if that fails.
    rmSync(folder, { recursive: true });
    expect(places).toEqual(['src/View.ts:6:', 'src/View.ts:2:', 'src/View.ts:4:', 'src/View.ts:5:']);
  });
});

describe('a skill or buff that could not work stops the build:', () => {
  // A complete effect, so that each case breaks just the one thing it changes.
  const blow = { Target: { MaxCount: 1 }, Trigger: { IsAnimationTrigger: true } };
  // `effect` replaces whole fields of the blow: `{ Trigger: {} }` leaves no trigger, as nothing is
  // merged below the first level.
  const skill = (columns: object, effect: object = {}) => ({ SkillID: 77, SkillAIType: 2, Effect: [{ ...blow, ...effect }], ...columns });
  // Two cases depend on the place in `SkillIDs`: the first skill of unit 8100077 asks for clip
  // "_01", the second of unit 8100601 for "_02".
  test.each<[string, TableKey, object, string]>([
    ['missing buff', 'UnitSkillList', skill({}, { BuffIDs: [5] }), 'Effect.BuffIDs: 5 is not in UnitBuffList.BuffID'],
    [
      'missing bullet',
      'UnitSkillList',
      skill({}, { CreatureUnits: [{ CreatureType: pb.CREATURE_UNIT_TYPE.CREATURE_UNIT_TYPE_BULLET, CreatureUnitID: 5 }] }),
      '(SkillID 77): the creature 5 is not in BulletAttribute',
    ],
    [
      'charge without its row',
      'UnitSkillList',
      skill({ SkillAIType: pb.SKILL_AI_TYPE.SKILL_AI_TYPE_CHARGE }),
      'needs a row in UnitSkillCharge',
    ],
    ['monster without a figure', 'MonsterAttribute', { UnitID: 77, ResID: 8100077, SkillIDs: [10] }, 'no clip Monster8100077_Attack_01'],
    ['blow with the clip of a charge', 'MonsterAttribute', { UnitID: 77, ResID: 8100601, SkillIDs: [10, 10] }, '_02 must not be a charge'],
    ['effect without a trigger', 'UnitSkillList', skill({}, { Trigger: {} }), 'an effect never acts'],
    ['missing skill', 'BulletAttribute', { UnitID: 77, SkillID: 5 }, 'SkillID: 5 is not in UnitSkillList.SkillID'],
    [
      'missing effect',
      'UnitBuffList',
      { BuffID: 77, Effects: [{ BuffEffectID: 5, BuffEffectType: pb.UNIT_BUFF_EFFECT.UNIT_BUFF_EFFECT_DOT }] },
      'the effect 5 is not in UnitBuffDot',
    ],
  ])('%s', (_, key, row, message) => {
    const tables = sources.tables.map(({ file, value }) => ({
      file,
      value: value.key === key ? { ...value, rows: [...value.rows, row] } : value,
    }));
    expect(() => compileContent({ ...sources, tables })).toThrow(message);
  });
});
