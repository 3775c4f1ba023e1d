export { forgetLogin } from './login/forgetLogin';
export { showUpdate } from './update/UpdateModal';
export { showWebPage } from './webPage';
