import type { Forms } from '#content/forms';
import { VIEW_FORM_NAMES, type ViewForm } from '#ui/lists/ViewForms';
import { joinSources } from './join';
import type { Problems } from './problems';
import type { Source } from './sources';

/** Joins the view forms. Reports views without a form, and forms that share a prefab, since they would share one instance. */
export function joinForms(sources: readonly Source<Forms>[], problems: Problems): Record<string, ViewForm> {
  const forms = joinSources(sources as readonly Source<Record<string, ViewForm>>[], 'the view form', problems);
  const paths = new Map<string, string>();
  for (const [name, { assetPath }] of forms) {
    const other = paths.get(assetPath);
    if (other !== undefined) problems.add('content/*/forms.ts', `"${name}" and "${other}" share the prefab "${assetPath}"`);
    paths.set(assetPath, name);
  }
  for (const name of VIEW_FORM_NAMES) if (!forms.has(name)) problems.add('content/*/forms.ts', `the view "${name}" has no form`);
  return Object.fromEntries(forms);
}
