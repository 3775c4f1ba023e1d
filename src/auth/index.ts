export { forgetLogin } from './login/forgetLogin';
export { heldTicketEnd, keepTicketEnd, keptTicketEnd, ticketRefusal, wasTakenBefore } from './signup/ticket';
export { AlertModal } from './AlertModal';
export { UpdateModal } from './update/UpdateModal';
export { showWebPage, webPages } from './webPage';
