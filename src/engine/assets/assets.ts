import type { Asset } from './asset';
import { Bundle, idOf, mainBundle } from './bundle';

type Kind<A extends Asset> = abstract new (...args: never[]) => A;

/** All bundles, and assets by id. */
class Assets {
  private readonly bundles = new Map<string, Bundle>();
  private readonly redirects = new Map<string, string>();

  /** Returns the bundle with this name, and creates it if necessary. Add its sources before the first load. */
  defineBundle(name: string): Bundle {
    let bundle = this.bundles.get(name);
    if (!bundle) this.bundles.set(name, (bundle = new Bundle(name)));
    return bundle;
  }
  async loadBundle(name: string): Promise<Bundle> {
    const bundle = this.bundles.get(name);
    if (!bundle) throw new Error(`there is no bundle "${name}"`);
    return bundle;
  }

  /** Makes every later load of the id `from` return the asset `to`. */
  redirect(from: string, to: string): void {
    this.redirects.set(from, to);
  }

  redirected(id: string): string {
    return this.redirects.get(id) ?? id;
  }

  /** Returns an asset if it is already loaded, or null. */
  get(path: string, bundle = mainBundle): Asset | null {
    return this.getById(idOf(path, bundle));
  }
  getById(id: string): Asset | null {
    const [bundle, path] = this.locate(id);
    return this.bundles.get(bundle)?.get(path) ?? null;
  }

  /** Loads an asset. Rejects if `type` is given and the asset has another type. */
  load<A extends Asset = Asset>(path: string, type?: Kind<A> | null, bundle = mainBundle): Promise<A> {
    return this.loadById(idOf(path, bundle), type);
  }
  async loadById<A extends Asset = Asset>(id: string, type?: Kind<A> | null): Promise<A> {
    const [bundle, path] = this.locate(id);
    const asset = await (await this.loadBundle(bundle)).load(path);
    if (type && !(asset instanceof type)) throw new Error(`the asset "${id}" is of another kind than asked for`);
    return asset as A;
  }
  loadList(paths: readonly string[], bundle = mainBundle): Promise<Asset[]> {
    return Promise.all(paths.map(path => this.load(path, null, bundle)));
  }
  async preload(path: string, bundle = mainBundle): Promise<void> {
    await (await this.loadBundle(bundle)).preload(path);
  }

  private locate(id: string): [bundle: string, path: string] {
    const final = this.redirected(id);
    const colon = final.indexOf(':');
    return colon < 0 ? [mainBundle, final] : [final.slice(0, colon), final.slice(colon + 1)];
  }
}

export const assets = new Assets();
