/** Tests that are started directly meet message classes that match the schema, too. */
export default async function setup(): Promise<void> {
  await import('./generate');
}
