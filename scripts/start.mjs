/** `npm start`: installs what is missing, builds the content, starts the local peer and the client, prints the address. */
import { prepare, run, tsx } from './install.mjs';

prepare();
const { status } = run(tsx, ['scripts/serve.ts', ...process.argv.slice(2)]);
process.exitCode = status ?? 1;
