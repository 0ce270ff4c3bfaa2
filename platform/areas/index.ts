// The server's areas, one a line. Lines that two branches add are both kept (.gitattributes).
export { alerts } from './alerts';
export { auditLog } from './audit';
export { chat } from './chat';
export { enterprise } from './enterprise';
export { learning } from './learning';
export { media } from './media';
export { news } from './news';
export { notifications } from './notifications';
export { permissions } from './permissions';
export { search } from './search';
export { signIn } from './sign-in';
export { surveyAddOn } from './survey-add-on';
export { surveys } from './surveys';
export { teams } from './teams';
export { unread } from './unread';
export { users } from './users';
export { utilities } from './utilities';
