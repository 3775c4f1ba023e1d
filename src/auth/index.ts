export { forgetLogin } from './login/forgetLogin';
export { keepTicketEnd, keptTicketEnd, ticketRefusal } from './signup/ticket';
export { AlertModal } from './AlertModal';
export { UpdateModal } from './update/UpdateModal';
export { showWebPage, webPages } from './webPage';
