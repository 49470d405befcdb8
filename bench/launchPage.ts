import { Application, Graphics } from 'pixi.js';

/** The smallest page with PixiJS: a single thing to tap. */
const app = new Application();
await app.init({ resizeTo: window, background: '#16233f' });
document.body.appendChild(app.canvas);
const field = new Graphics().rect(0, 0, 720, 200).fill('#3f5f93');
field.eventMode = 'static';
field.on('pointertap', () => document.dispatchEvent(new Event('focusin')));
app.stage.addChild(field);
