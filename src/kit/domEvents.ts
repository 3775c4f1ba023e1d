import type { DOMAttributes } from 'react';

/** Handlers of the browser's events that the types of react-native don't know, to be spread into a view's props. */
export const domEvents = (handlers: DOMAttributes<HTMLElement>): object => handlers;
