import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { ViewForm } from '../lists/ViewForms';
import { GameUIManager } from './GameUIManager';

export interface SeqEntry {
  /** The view to show. When it closes, the next entry follows. */
  viewFormName: ViewForm;
  param?: unknown;
  /** Called instead of showing the view. */
  showCall?: () => void;
  /** Called when the view has closed. */
  endBehaviour?: () => void;
  /** If set, the entry is shown only if this view has just closed. In both cases all later entries are discarded. */
  targetViewFormName?: ViewForm;
}

/** Shows a queue of views, each after the previous one has closed. */
export class CommonSeqListViewFormsManager extends Singleton<CommonSeqListViewFormsManager>() {
  private _showList: SeqEntry[] = [];
  private _curViewForm: SeqEntry | null = null;

  add(entry: SeqEntry): void {
    // Adding the same listener again has no effect.
    EventManager.Instance.on(EventEnum.UI_CLOSE, this.onClosed, this);
    this._showList.push(entry);
    if (!this._curViewForm) this.showView(entry);
  }
  clear(): void {
    this._showList = [];
    this._curViewForm = null;
  }
  showView(entry: SeqEntry): void {
    this._curViewForm = entry;
    if (entry.showCall) entry.showCall();
    else void GameUIManager.Instance.showView(entry.viewFormName, entry.param);
  }

  private onClosed(closed: ViewForm): void {
    const current = this._curViewForm;
    if (!current || current.viewFormName !== closed) return;
    current.endBehaviour?.();
    this._showList.shift();
    this._curViewForm = null;
    const [next] = this._showList;
    if (!next) return;
    const target = next.targetViewFormName;
    if (!target || target === closed) this.showView(next);
    if (target) this.clear();
  }
}
