export { forgetLogin } from './login/forgetLogin';
export { keepTicketEnd, ticketRefusal } from './signup/ticket';
export { showAlertModal } from './showAlertModal';
export { showUpdate } from './update/UpdateModal';
export { showWebPage } from './webPage';
