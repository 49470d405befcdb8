/** `npm start`: installs what is missing, builds the content, starts the local peer and the client, prints the address. */
import { prepare, root } from './install.mjs';

const { ppid } = process;
prepare();
process.chdir(root);
// Everything runs in this process, so that a signal ends all of it.
(await import('tsx/esm/api')).register();
const { serve } = await import('./serve.ts');
const { address } = await serve({ port: Number(process.env.PORT ?? 5173), watch: true, saves: '.saves' });
console.log(`\nplay at  ${address}\n`);

// npm passes signals only to the shell that started this process. When the shell has ended, this process ends, too.
setInterval(() => process.ppid === ppid || process.kill(process.pid), 500).unref();
