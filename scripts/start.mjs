/** `npm start`: installs what is missing, builds the content, starts the local peer and the client, prints the address. */
import { prepare, root } from './install.mjs';

const { ppid } = process;
prepare();
process.chdir(root);
// All of it runs in this one process, so that a signal ends all.
(await import('tsx/esm/api')).register();
const { serve } = await import('./serve.ts');
const { address } = await serve({ port: Number(process.env.PORT ?? 5173), watch: true, saves: '.saves' });
console.log(`\nplay at  ${address}\n`);

// npm hands a signal only to the shell in between, which ends alone.
setInterval(() => process.ppid === ppid || process.kill(process.pid), 500).unref();
