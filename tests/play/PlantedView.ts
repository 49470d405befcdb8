/*
 * Opens a window that makes one chosen mistake, so that tests can check whether the watch notices
 * it. `plant` passes the mistake's name through `showView` to `onShow`, which looks it up in
 * `mistakes` and runs it on the view. The import itself registers the window's prefab with the
 * main bundle. Since `Game.start` resets all modules, an import before it would register the
 * prefab with modules that the running game doesn't use.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { Skeleton } from '#engine/animation/skeleton';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { assets } from '#engine/assets/assets';
import { mainBundle } from '#engine/assets/bundle';
import { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ResManager } from '#framework/content/ResManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup } from '#kit/frames';
import { attach, column, node, stack } from '#kit/node';
import { label } from '#kit/show';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { ViewForms } from '#ui/lists/ViewForms';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';

/**
 * The return type `never` lets it stand in for any handler, whatever that should return.
 */
function fail(): never {
  throw new Error('planted');
}
/**
 * Fifteen characters: too wide for a card of 120 units on one line, and too high for its 60 units
 * when wrapped at 100.
 */
const long = '这一行字比它的底板要长得多得多';

/**
 * Sends a request but registers no handler for the answer, which is the mistake in 'request
 * without handler'.
 */
class PlantedModule extends BaseModule<PlantedModule>() {
  askNobody(): Promise<unknown> {
    return this.sendReq(new pb.GetActivityInfoListReq());
  }
}

/** A view with one deliberate mistake, which the watch has to find. Import this file after a game has started. */
class PlantedView extends BaseUIComponent {
  /**
   * Assigned from the parts that `prefab` hands to `view`, so it is there before `onShow` runs.
   */
  body!: Node;

  /**
   * The result is dropped and nothing is caught here: an error thrown at once leaves through
   * `onShow`, while later ones surface in their own timer, promise or handler.
   */
  override onShow(mistake: Mistake): void {
    mistakes[mistake](this);
  }
  say(text: string): void {
    this.body.add(label(text).node);
  }
  /**
   * Without `onClick` the button stays without a handler, as 'button without handler' needs.
   */
  offer(onClick?: () => unknown): void {
    const made = button('main', '按');
    this.body.add(made.node);
    if (onClick) made.onClick(onClick);
  }
  /**
   * The animation knows a single clip, "appear", which has no events of its own. So "apear" names
   * a missing clip, and waiting for "icon_appear" waits for something that the clip never sends,
   * whereas "finished" comes from playing it to its end.
   */
  animate(clip: string, awaited: string): void {
    const animation = attach(this.body, ClipAnimation, { clips: [new Clip({ name: 'appear', duration: 0.2 })] });
    animation.play(clip);
    animation.once(awaited, () => {});
  }
  /**
   * The counterpart for skeletons: only "open" exists, and it has no events. "opne" is therefore
   * missing, and "burst" never comes.
   */
  act(animation: string, awaited: string): void {
    const player = attach(this.body, SkeletonPlayer, { skeleton: new Skeleton({ open: { duration: 0.2 } }) });
    player.setAnimation(0, animation);
    player.on(awaited, () => {});
  }
  complain(): void {
    this.logger.error('planted');
  }
}

/**
 * The keys are the names that tests pass to `plant`. `satisfies` checks the functions but keeps
 * the exact keys, from which `Mistake` is derived, so a new entry extends the type by itself.
 */
const mistakes = {
  // The counterexample, in which the watch should find nothing: a complete text, a button with a
  // handler, an existing clip, and a listener added through the view's own `addEvent` instead of
  // directly on `EventManager`.
  none: view => {
    view.say('无误');
    view.offer(() => {});
    view.addEvent(EventEnum.VIP_LEVEL_UP, () => {});
    view.animate('appear', 'finished');
  },
  'throw in onShow': () => fail(),
  'throw in a click handler': view => view.offer(fail),
  'throw in an async handler': view => view.offer(async () => fail()),
  'promise that nobody awaits': () => void Promise.resolve().then(fail),
  'picture in no known folder': () => void ResManager.loadAssetByPath('Sytsem/Mail/icon/spriteFrame'),
  'logged error': view => view.complain(),
  'throw in a timer': () => void GameTime.delayCall(fail, 0.1),
  'form without prefab': () => void GameUIManager.Instance.showView({ ...ViewForms.WhiteView, assetPath: 'Common/Nowhere' }),
  'missing text': () => void languages[`planted_${1}`],
  'empty place in a text': view => view.say('获得{0}个'),
  'undefined in a text': view => view.say(`获得${undefined}个`),
  'less than nothing left': view => view.say(`剩余${-1}次`),
  'NaN in a text': view => view.say(`${Number.NaN}%`),
  'text wider than its ground': view => view.body.add(stack({ w: 120, h: 60, bg: 'card' }, [label(long)])),
  'text higher than its ground': view => view.body.add(stack({ w: 120, h: 60, bg: 'card' }, [label(long, { w: 100, wrap: true })])),
  'text off screen': view => view.body.add(label('远方', { pin: { left: -400 } }).node),
  'text shrunk too far': view => {
    // On one line, 15 characters in 160 units leave less than 11 units for each, so the text has
    // to shrink a lot.
    const text = label(long, { w: 160, h: 30 });
    text.overflow = 'shrink';
    view.body.add(text.node);
  },
  'button without handler': view => view.offer(),
  'request without handler': () => void PlantedModule.Instance.askNobody(),
  'misspelt picture': () => void ResManager.loadAssetByPath('System/Curency/1/spriteFrame'),
  'missing clip': view => view.animate('apear', 'finished'),
  'event that the clip lacks': view => view.animate('appear', 'icon_appear'),
  'missing animation': view => view.act('opne', 'burst'),
  'event that the animation lacks': view => view.act('open', 'burst'),
  'listener of the view left': view => EventManager.Instance.on(EventEnum.VIP_LEVEL_UP, view.close, view),
  'listener without target left': () => EventManager.Instance.on(EventEnum.BAN_STANDALONE, () => {}),
  'loop left': () => void GameTime.loopCall(() => {}, 1),
  'loop begun after the view is gone': view => {
    // The loop starts in a microtask after the detaching, so a cleanup that runs during the
    // detaching comes too early to stop it.
    view.onDetach = () => void Promise.resolve().then(() => GameTime.loopCall(() => {}, 1));
  },
  'interval left': () => void setInterval(() => {}, 1000),
  'late call left': () => void GameTime.delayCall(() => {}, 5),
  'time-out left': () => void setTimeout(() => {}, 5000),
} satisfies Record<string, (view: PlantedView) => unknown>;
export type Mistake = keyof typeof mistakes;

/**
 * A copy with its own path, so the shared entry in `ViewForms` stays as it is.
 */
const form = { ...ViewForms.CommonHelpView, assetPath: 'Planted/PlantedView' };
const prefab = (): PlantedView => {
  const body = column({ name: 'body', w: 600, h: 300 }, [node({})]);
  return view(popup('错处', {}, [body]), PlantedView, { body });
};
// Answers for this one path and returns undefined for all others, which leaves the game's own
// resources alone.
assets.defineBundle(mainBundle).addSource({ load: path => (path === form.assetPath ? new Prefab(prefab) : undefined) });

export const plant = (mistake: Mistake): Promise<unknown> => GameUIManager.Instance.showView(form, mistake);
