/** Runs one of our TypeScript files. First installs and generates what it needs. */
import { prepare, run, tsx } from './install.mjs';

prepare();
process.exitCode = run(tsx, process.argv.slice(2)).status ?? 1;
