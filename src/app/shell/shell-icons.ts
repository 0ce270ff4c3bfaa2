import avatar from '../../assets/icons/avatar--m.svg' with { loader: 'text' };
import avatarFull from '../../assets/icons/avatar-full--m.svg' with { loader: 'text' };
import bell from '../../assets/icons/bell--m.svg' with { loader: 'text' };
import cards from '../../assets/icons/cards--m.svg' with { loader: 'text' };
import cardsFull from '../../assets/icons/cards-full--m.svg' with { loader: 'text' };
import chart from '../../assets/icons/chart--m.svg' with { loader: 'text' };
import chartFull from '../../assets/icons/chart-full--m.svg' with { loader: 'text' };
import chatBubble from '../../assets/icons/chat-bubble--m.svg' with { loader: 'text' };
import chatBubbleFull from '../../assets/icons/chat-bubble-full--m.svg' with { loader: 'text' };
import chatHeart from '../../assets/icons/chat-heart--m.svg' with { loader: 'text' };
import contactBook from '../../assets/icons/contact-book--m.svg' with { loader: 'text' };
import dots from '../../assets/icons/dots--m.svg' with { loader: 'text' };
import educationHat from '../../assets/icons/education-hat--m.svg' with { loader: 'text' };
import educationHatFull from '../../assets/icons/education-hat-full--m.svg' with { loader: 'text' };
import gearWheel from '../../assets/icons/gear-wheel--m.svg' with { loader: 'text' };
import gearWheelFull from '../../assets/icons/gear-wheel-full--m.svg' with { loader: 'text' };
import hash from '../../assets/icons/hash--m.svg' with { loader: 'text' };
import hashFull from '../../assets/icons/hash-full--m.svg' with { loader: 'text' };
import loupe from '../../assets/icons/loupe--m.svg' with { loader: 'text' };
import virtualMeet from '../../assets/icons/virtual-meet--m.svg' with { loader: 'text' };
import virtualMeetFull from '../../assets/icons/virtual-meet-full--m.svg' with { loader: 'text' };
import type { IconName } from '@app/shared/media/svg-icon/icon-set';

/** What header and menu always show. These come with them; the whole set is ten times as large. */
export const SHELL_ICONS: Readonly<Partial<Record<IconName, string>>> = {
  'account--medium': avatar,
  'account-full--medium': avatarFull,
  'bell-empty--medium': bell,
  'chat--medium': chatBubble,
  'chat-full--medium': chatBubbleFull,
  'coaching--medium': virtualMeet,
  'coaching-full--medium': virtualMeetFull,
  'contacts--medium': contactBook,
  'general-feedback--medium': chatHeart,
  'learn--medium': educationHat,
  'learn-full--medium': educationHatFull,
  'manage--medium': gearWheel,
  'manage-full--medium': gearWheelFull,
  'more-action--medium': dots,
  'news--medium': cards,
  'news-full--medium': cardsFull,
  'report--medium': chart,
  'report-full--medium': chartFull,
  'search--medium': loupe,
  'streams--medium': hash,
  'streams-full--medium': hashFull,
};
