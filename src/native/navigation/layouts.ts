import type { ComponentType } from 'react';

export interface Pose {
  opacity?: number;
  /** x and y are in points. y goes down. */
  x?: number;
  y?: number;
  scale?: number;
}

export interface Motion {
  /** Without it, the element starts from where it is. */
  from?: Pose;
  to: Pose;
  duration: number;
  /** Without it, the element slows down towards the end. */
  easing?: string;
}

export interface TabButton {
  text: string;
  icon: string;
  selectedIcon: string;
  testID?: string;
  textColor?: string;
  selectedTextColor?: string;
  fontFamily?: string;
  /** As in CSS. */
  fontSize?: string;
  selectedFontSize?: string;
  iconSize?: number;
}

export interface ScreenOptions {
  statusBar?: { backgroundColor?: string; style?: 'light' | 'dark' };
  layout?: { backgroundColor?: string };
  navigationBar?: { backgroundColor?: string };
  bottomTabs?: { backgroundColor?: string; currentTabId?: string };
  bottomTab?: Partial<TabButton>;
  animations?: {
    push?: { enter: Motion; exit?: Motion };
    pop?: { enter?: Motion; exit: Motion };
    setStackRoot?: { enter: Motion };
  };
}

export interface ScreenLayout {
  name: string;
  id?: string;
  props?: Record<string, unknown>;
  options?: ScreenOptions;
}

/** The tabs from left to right. All of them are created at once. */
export interface TabsLayout {
  id: string;
  tabs: (ScreenLayout & { id: string; button: TabButton })[];
  options?: ScreenOptions;
}

// The navigation passes props on without knowing their types.
// oxlint-disable-next-line typescript/no-explicit-any
export type AnyComponent = ComponentType<any>;

/** Merges options group by group. Fields that are not given keep their value. */
export function merged(known: ScreenOptions, more: ScreenOptions): ScreenOptions {
  const result: Record<string, unknown> = { ...known };
  for (const [group, value] of Object.entries(more)) {
    result[group] = { ...(result[group] as object | undefined), ...(value as object) };
  }
  return result;
}
