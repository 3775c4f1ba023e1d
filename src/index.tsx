/*
 * Draws the navigation host and then registers the app, unless `showClosed` answers true for the
 * root element: then neither happens.
 */
import '@/foundation/fonts.css';
import './index.css';
import { createRoot } from 'react-dom/client';
import { NavigationHost, showClosed } from '@/native';
import { drawingFailed } from '@/shell/failure';
import { registerApp } from '@/shell/start';

const root = document.getElementById('root')!;
if (!showClosed(root)) {
  createRoot(root, { onUncaughtError: drawingFailed }).render(<NavigationHost />);
  registerApp();
}
