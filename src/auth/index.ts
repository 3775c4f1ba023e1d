export { showUpdate } from './update/UpdateModal';
export { showWebPage } from './webPage';
