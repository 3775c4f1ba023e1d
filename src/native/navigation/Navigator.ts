import { makeAutoObservable, observableRef, observableShallow, runInAction, when } from 'mobx';
import { Listeners } from '../Subscription';
import { queue } from '../queue';
import {
  type AnyComponent,
  type Motion,
  type ScreenLayout,
  type ScreenOptions,
  type TabButton,
  type TabsLayout,
  merged,
} from './layouts';
import { drawn, play } from './motion';

/** For React keys: a new screen can have the id of an old one. */
let keys = 0;

/** An open screen or overlay. */
export class Scene {
  readonly key = ++keys;
  /** Its element on the page. Undefined until it has been mounted. */
  element: HTMLElement | undefined = undefined;

  constructor(
    readonly id: string,
    readonly name: string,
    readonly component: AnyComponent,
    readonly props: Record<string, unknown>,
    public options: ScreenOptions,
  ) {
    makeAutoObservable(this, {
      key: false,
      element: observableRef,
      component: false,
      props: false,
      options: observableRef,
    });
  }
}

/** The bottom tabs. They are one entry of the stack, with a screen for each tab. */
export class Tabs {
  readonly key = ++keys;
  /** Its place on the page, once it has been mounted. */
  element: HTMLElement | undefined = undefined;

  constructor(
    readonly id: string,
    readonly scenes: Scene[],
    readonly buttons: Record<string, TabButton>,
    public options: ScreenOptions,
    public selected: string,
  ) {
    makeAutoObservable(this, {
      key: false,
      element: observableRef,
      scenes: false,
      buttons: false,
      options: observableRef,
    });
  }
}

export type Place = Scene | Tabs;

export interface Overlay {
  scene: Scene;
  /** Whether it takes all touches, or only those on its own views. */
  interceptTouchOutside: boolean;
}

/** The open screens, the last one on top, and the overlays above them. */
class State {
  stackId = '';
  places: Place[] = [];
  overlays: Overlay[] = [];
  /** The number of running transitions. Touches are ignored meanwhile. */
  moving = 0;
  /** The number of screens and overlays that are long in coming, because their code is still being loaded. */
  loading = 0;
  /** A new screen that is being drawn. It must stay invisible until its animation starts. */
  coming: Place | undefined = undefined;

  constructor() {
    makeAutoObservable(this, { places: observableShallow, overlays: observableShallow, coming: observableRef });
  }

  get top() {
    return this.places.at(-1);
  }
}

export const state = new State();

type Load = () => Promise<AnyComponent>;
const components = new Map<string, Load>();

/**
 * Loads the component only once, unless that fails. If two callers ask at the same time, both get it in their order.
 */
function register(name: string, load: Load) {
  let coming: Promise<AnyComponent> | undefined;
  components.set(
    name,
    () =>
      (coming ??= load().catch((error: unknown) => {
        coming = undefined;
        throw error;
      })),
  );
}

const launched = new Listeners<void>();
const appeared = new Listeners<string>();
const disappeared = new Listeners<string>();
let count = 0;

async function load(name: string) {
  const component = components.get(name);
  if (!component) throw new Error(`No screen is registered as ${name}`);
  return component();
}

const sceneOf = async ({ name, id, props, options }: ScreenLayout) =>
  new Scene(id ?? `${name}-${++count}`, name, await load(name), props ?? {}, options ?? {});

async function placeOf(layout: ScreenLayout | TabsLayout): Promise<Place> {
  if (!('tabs' in layout)) return sceneOf(layout);
  const scenes = await Promise.all(layout.tabs.map(sceneOf));
  const buttons = Object.fromEntries(layout.tabs.map(({ id, button }) => [id, button]));
  const selected = layout.options?.bottomTabs?.currentTabId ?? layout.tabs.at(-1)!.id;
  return new Tabs(layout.id, scenes, buttons, layout.options ?? {}, selected);
}

const visible = (place: Place | undefined) => (place instanceof Tabs ? place.selected : place?.id);
const holds = (place: Place, id: string) =>
  place.id === id || (place instanceof Tabs && place.scenes.some((scene) => scene.id === id));

/** Reports first which screen disappeared, then which one appeared. */
function tell(before: string | undefined, now: string | undefined) {
  if (before) disappeared.tell(before);
  if (now) appeared.tell(now);
}

async function moving(action: () => Promise<unknown>) {
  runInAction(() => state.moving++);
  try {
    await action();
  } finally {
    runInAction(() => state.moving--);
  }
}

/** Most screens come from the phone's own storage, at once. Only for others people have to see that they come. */
const patience = 250;

/** Loads what somebody has opened. On a slow network this takes seconds. */
async function opened(layout: ScreenLayout) {
  let isShown = false;
  const show = setTimeout(() => {
    isShown = true;
    runInAction(() => state.loading++);
  }, patience);
  try {
    return await sceneOf(layout);
  } finally {
    clearTimeout(show);
    if (isShown) runInAction(() => state.loading--);
  }
}

/** Adds a screen on top and resolves when it has been drawn. Mounting it can take seconds on a slow phone. */
async function mount(place: Place, enter: Motion | undefined) {
  runInAction(() => {
    state.places.push(place);
    if (enter) state.coming = place;
  });
  await when(() => place.element !== undefined);
  await drawn();
  runInAction(() => (state.coming = undefined));
}

/** Changes of the stack run one after another. So a second pop of the same screen fails, because it is gone. */
const inTurn = queue();

/** Replaces all screens. The old ones are removed after the new one has been shown. */
async function replace(place: Place) {
  const before = visible(state.top);
  const { enter } = place.options.animations?.setStackRoot ?? {};
  await moving(async () => {
    await mount(place, enter);
    // Reported before the animation, because the new screen may already navigate.
    tell(before, visible(place));
    await play(place.element, enter);
  });
  runInAction(() => (state.places = state.places.slice(state.places.indexOf(place))));
}

function indexOf(id: string) {
  const index = state.places.findIndex((place) => holds(place, id));
  if (index < 0) throw new Error(`No screen has the id ${id}`);
  return index;
}

/** Removes the screens above a position, up to the given one. What the person has opened above that stays. */
async function uncover(index: number, lastId = visible(state.top)!) {
  const last = indexOf(lastId);
  const [place, leaving] = [state.places[index], state.places[last]];
  if (!place || !leaving || last <= index) throw new Error('There is nothing to pop');
  const above = state.places.slice(last + 1);
  if (above.length) {
    runInAction(() => (state.places = [...state.places.slice(0, index + 1), ...above]));
    return;
  }
  const { pop } = leaving.options.animations ?? {};
  runInAction(() => (state.places = [...state.places.slice(0, index + 1), leaving]));
  await moving(() => Promise.all([play(leaving.element, pop?.exit), play(place.element, pop?.enter)]));
  runInAction(() => (state.places = state.places.filter((each) => each !== leaving)));
  tell(visible(leaving), visible(state.top));
}

export const Navigation = {
  registerScreen: register,
  registerOverlay: register,

  /**
   * Loads the code of a screen or an overlay. Then it can open without the network, and at once: nothing below it can be
   * pressed while it comes.
   */
  load,

  onAppLaunched: (listener: () => void) => launched.add(listener),

  /** Called when the app has started. */
  launch: () => launched.tell(),

  async setRoot({ stack }: { stack: { id: string; screen: ScreenLayout } }) {
    const place = await placeOf(stack.screen);
    await inTurn(() => {
      runInAction(() => (state.stackId = stack.id));
      return replace(place);
    });
  },

  async setStackRoot(stackId: string, layout: ScreenLayout | TabsLayout) {
    if (!stackId || stackId !== state.stackId) throw new Error(`No stack has the id ${stackId}`);
    const place = await placeOf(layout);
    await inTurn(() => replace(place));
  },

  /**
   * Opens a screen above the given one. Resolves with the new screen's id after the animation. Fails if the person has
   * gone elsewhere before it comes: they would press something on a screen that they no longer expect.
   */
  async push(fromId: string, layout: ScreenLayout) {
    indexOf(fromId);
    const scene = await opened(layout);
    return inTurn(async () => {
      const covered = state.top;
      if (visible(covered) !== fromId) throw new Error(`${fromId} has been left`);
      const { push } = scene.options.animations ?? {};
      await moving(async () => {
        await mount(scene, push?.enter);
        await Promise.all([play(scene.element, push?.enter), play(covered?.element, push?.exit)]);
      });
      tell(visible(covered), scene.id);
      return scene.id;
    });
  },

  /** Closes a screen. It fails if that is gone, or the lowest one. */
  pop: (id: string) => inTurn(async () => uncover(indexOf(id) - 1, id)),

  /** Closes a screen and all below it, except the lowest one. */
  popToRoot: (id: string) => inTurn(async () => uncover(0, id)),

  /** Closes the screens above the given one: all, or those up to `lastId`. */
  popTo: (id: string, lastId?: string) => inTurn(async () => uncover(indexOf(id), lastId)),

  /** Unknown ids are ignored, because a theme change is sent to all possible screens. */
  mergeOptions(id: string, options: ScreenOptions) {
    for (const place of state.places) {
      const target = place.id === id ? place : place instanceof Tabs && place.scenes.find((scene) => scene.id === id);
      if (!target) continue;
      const tab = options.bottomTabs?.currentTabId;
      const before = visible(state.top);
      runInAction(() => {
        target.options = merged(target.options, options);
        if (target instanceof Tabs && tab && target.buttons[tab]) target.selected = tab;
      });
      const now = visible(state.top);
      if (now !== before) tell(before, now);
    }
  },

  async showOverlay(
    name: string,
    props: Record<string, unknown> = {},
    options: {
      interceptTouchOutside?: boolean;
      /** Fails if another overlay takes the touches: the person may have opened it while this one was loaded. */
      onlyAlone?: boolean;
    } = {},
  ) {
    const scene = await opened({ name, props });
    if (options.onlyAlone && state.overlays.some(({ interceptTouchOutside }) => interceptTouchOutside))
      throw new Error('Another overlay is open');
    runInAction(() => state.overlays.push({ scene, interceptTouchOutside: options.interceptTouchOutside ?? true }));
    return scene.id;
  },

  async dismissOverlay(id: string) {
    const overlay = state.overlays.find(({ scene }) => scene.id === id);
    if (!overlay) throw new Error(`No overlay has the id ${id}`);
    runInAction(() => state.overlays.splice(state.overlays.indexOf(overlay), 1));
  },

  dismissAllOverlays: () => runInAction(() => (state.overlays = [])),

  /** Moves the focus to the start of the screen, where a screen reader begins. */
  focusScreen: () => state.top?.element?.focus({ preventScroll: true }),

  /** The id of the screen that is on top, or of the chosen tab. */
  shownScreen: () => visible(state.top),

  onAppear: (id: string, listener: () => void) => appeared.add((each) => each === id && listener()),
  onDisappear: (id: string, listener: () => void) => disappeared.add((each) => each === id && listener()),
};
