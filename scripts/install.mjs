/** Installs what is missing. Runs on Node alone, before any package is installed. */
import { execFileSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const stamp = `${root}node_modules/.installed`;

/** Installs the packages and generates the message classes. Every command needs them, and git doesn't contain them. */
export function prepare() {
  installPackages();
  if (run(tsx, ['scripts/protocol/generate.ts']).status !== 0) process.exit(1);
}

function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) throw new Error(`Node 20.19 or later is needed, this is ${process.versions.node}`);
  const wanted = createHash('sha256')
    .update(readFileSync(`${root}package-lock.json`))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  console.log('installing packages …');
  execFileSync('npm', ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  mkdirSync(`${root}node_modules`, { recursive: true });
  writeFileSync(stamp, wanted);
}

/** Package managers that can install a Chromium if we are root, with their commands. */
const managers = {
  'apt-get': [['update'], ['install', '-y', '--no-install-recommends', 'chromium']],
  dnf: [['install', '-y', 'chromium']],
  apk: [['add', 'chromium']],
  pacman: [['-Sy', '--noconfirm', 'chromium']],
};
const browsers = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'microsoft-edge'];
/** Where browsers of this kind lie on systems that don't put them on the PATH. */
const usualPlaces = {
  darwin: ['Google Chrome', 'Chromium', 'Microsoft Edge'].flatMap(name =>
    ['/', homedir()].map(above => join(above, `Applications/${name}.app/Contents/MacOS/${name}`)),
  ),
  win32: ['Google/Chrome/Application/chrome.exe', 'Chromium/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'].flatMap(
    file => ['ProgramFiles', 'ProgramFiles(x86)', 'LocalAppData'].map(name => join(process.env[name] ?? '', file)),
  ),
};

/**
 * Returns the path of a Chromium: the one in the variable CHROMIUM, one on the PATH or in its usual place, or a newly installed one if the
 * system permits.
 */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const found = which(browsers) ?? usualPlaces[process.platform]?.find(existsSync);
  if (found) return found;
  const manager = process.getuid?.() === 0 && Object.keys(managers).find(name => which([name]));
  if (manager) {
    console.log('installing chromium …');
    for (const args of managers[manager])
      spawnSync(manager, args, { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
  }
  return which(browsers);
}

function which(names) {
  for (const name of names) {
    const { status, stdout } = spawnSync(process.platform === 'win32' ? 'where' : 'which', [name], { encoding: 'utf8' });
    if (status === 0) return stdout.split('\n')[0].trim();
  }
  return undefined;
}

/** Runs one of our TypeScript files, or a package's command, in the project's folder. */
export function run(command, args = [], options = {}) {
  return spawnSync(process.execPath, [`${root}node_modules/${command}`, ...args], { cwd: root, stdio: 'inherit', ...options });
}
export const tsx = 'tsx/dist/cli.mjs';
