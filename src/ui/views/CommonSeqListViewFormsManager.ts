import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { ViewForm } from '../lists/ViewForms';
import { GameUIManager } from './GameUIManager';

export interface SeqEntry {
  /** Its close moves the chain on. */
  viewFormName: ViewForm;
  param?: unknown;
  /** Shows the view in place of the default. */
  showCall?: () => void;
  /** The view has closed. */
  endBehaviour?: () => void;
  /** Shown only right after this one has closed, and the last of the chain. */
  targetViewFormName?: ViewForm;
}

/** Shows views one after another, each when the one before has closed. */
export class CommonSeqListViewFormsManager extends Singleton<CommonSeqListViewFormsManager>() {
  private _showList: SeqEntry[] = [];
  private _curViewForm: SeqEntry | null = null;

  add(entry: SeqEntry): void {
    // Kept once, however often it is said.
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
