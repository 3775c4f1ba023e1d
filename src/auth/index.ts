export { forgetLogin } from './login/forgetLogin';
export { keepTicketEnd, keptTicketEnd, ticketRefusal } from './signup/ticket';
export { showAlertModal } from './showAlertModal';
export { showUpdate } from './update/UpdateModal';
export { showWebPage } from './webPage';
