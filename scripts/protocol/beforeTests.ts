/** Updates the message classes, for tests that are started without `npm test`. */
export default async function setup(): Promise<void> {
  await import('./generate');
}
