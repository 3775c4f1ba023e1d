export { openWidget, opening } from './openWidget';
