export { showUpdate } from './UpdateModal';
export { showWebPage } from './webPage';
