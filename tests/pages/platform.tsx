// Makes the platform layer available to journeys, without the app.
import '@/foundation/fonts.css';
import '@/index.css';
import type { ComponentProps } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import * as platform from '@/native';

const { Navigation, NavigationHost, WebView } = platform;
/**
 * One root serves all the draw functions, so each call replaces what the one before has drawn.
 */
const root = createRoot(document.getElementById('root')!);
const drawWebView = (props: ComponentProps<typeof WebView>) => root.render(<WebView {...props} />);

/** Draws the navigation with screens that show only their title. */
const drawNavigation = () => {
  const Plain = ({ title }: { title: string }) => <Text>{title}</Text>;
  // Registration takes a function that loads the component, hence the async wrapper around one
  // that is already here.
  Navigation.registerScreen('Plain', async () => Plain);
  Navigation.registerOverlay('Plain sheet', async () => Plain);
  root.render(<NavigationHost />);
};
const drawCamera = (props: ComponentProps<typeof platform.CameraView>) =>
  root.render(<platform.CameraView {...props} />);
// Puts the functions on the global object, where a script run in the page can call them without an
// import.
Object.assign(globalThis, { platform, drawCamera, drawWebView, drawNavigation });

/**
 * Types for the globals assigned above. They need `var`, since `let` and `const` don't become
 * properties of `globalThis`.
 */
declare global {
  var platform: typeof import('@/native');
  var drawCamera: (props: ComponentProps<typeof platform.CameraView>) => void;
  var drawNavigation: () => void;
  var drawWebView: (props: ComponentProps<typeof WebView>) => void;
}
