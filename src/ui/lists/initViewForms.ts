import { loadTracks } from '#framework/util/loadTracks';
import { ViewForms } from './ViewForms';

/** Loads the forms into `ViewForms`. Called once, by the launch. */
export async function initViewForms(): Promise<void> {
  const [forms] = await loadTracks<typeof ViewForms>('Const/ViewForms.text');
  Object.assign(ViewForms, forms);
}
