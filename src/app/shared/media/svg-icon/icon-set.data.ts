// Written by tools/icons.js.
import add from '../../../../assets/icons/add.svg' with { loader: 'text' };
import arrow_again__m from '../../../../assets/icons/arrow-again--m.svg' with { loader: 'text' };
import arrow_back__m from '../../../../assets/icons/arrow-back--m.svg' with { loader: 'text' };
import arrow_down__m from '../../../../assets/icons/arrow-down--m.svg' with { loader: 'text' };
import arrow_down__s from '../../../../assets/icons/arrow-down--s.svg' with { loader: 'text' };
import arrow_down__xs from '../../../../assets/icons/arrow-down--xs.svg' with { loader: 'text' };
import arrow_down from '../../../../assets/icons/arrow-down.svg' with { loader: 'text' };
import arrow_forward__m from '../../../../assets/icons/arrow-forward--m.svg' with { loader: 'text' };
import arrow_forward__s from '../../../../assets/icons/arrow-forward--s.svg' with { loader: 'text' };
import arrow_left__m from '../../../../assets/icons/arrow-left--m.svg' with { loader: 'text' };
import arrow_left__s from '../../../../assets/icons/arrow-left--s.svg' with { loader: 'text' };
import arrow_reply__m from '../../../../assets/icons/arrow-reply--m.svg' with { loader: 'text' };
import arrow_reply__s from '../../../../assets/icons/arrow-reply--s.svg' with { loader: 'text' };
import arrow_right__m from '../../../../assets/icons/arrow-right--m.svg' with { loader: 'text' };
import arrow_right__s from '../../../../assets/icons/arrow-right--s.svg' with { loader: 'text' };
import arrow_turn_left__m from '../../../../assets/icons/arrow-turn-left--m.svg' with { loader: 'text' };
import arrow_turn_left__s from '../../../../assets/icons/arrow-turn-left--s.svg' with { loader: 'text' };
import arrow_up__m from '../../../../assets/icons/arrow-up--m.svg' with { loader: 'text' };
import arrow_up__s from '../../../../assets/icons/arrow-up--s.svg' with { loader: 'text' };
import arrow_up__xs from '../../../../assets/icons/arrow-up--xs.svg' with { loader: 'text' };
import arrow_up from '../../../../assets/icons/arrow-up.svg' with { loader: 'text' };
import arrows_circle__m from '../../../../assets/icons/arrows-circle--m.svg' with { loader: 'text' };
import arrows_circle__s from '../../../../assets/icons/arrows-circle--s.svg' with { loader: 'text' };
import arrows_in__m from '../../../../assets/icons/arrows-in--m.svg' with { loader: 'text' };
import arrows_in__s from '../../../../assets/icons/arrows-in--s.svg' with { loader: 'text' };
import arrows_left_right__m from '../../../../assets/icons/arrows-left-right--m.svg' with { loader: 'text' };
import arrows_left_right__s from '../../../../assets/icons/arrows-left-right--s.svg' with { loader: 'text' };
import arrows_out__m from '../../../../assets/icons/arrows-out--m.svg' with { loader: 'text' };
import arrows_out__s from '../../../../assets/icons/arrows-out--s.svg' with { loader: 'text' };
import arrows_repeat__lg from '../../../../assets/icons/arrows-repeat--lg.svg' with { loader: 'text' };
import arrows_repeat__s from '../../../../assets/icons/arrows-repeat--s.svg' with { loader: 'text' };
import arrows_up_down__m from '../../../../assets/icons/arrows-up-down--m.svg' with { loader: 'text' };
import arrows_up_down__s from '../../../../assets/icons/arrows-up-down--s.svg' with { loader: 'text' };
import at__m from '../../../../assets/icons/at--m.svg' with { loader: 'text' };
import at__s from '../../../../assets/icons/at--s.svg' with { loader: 'text' };
import avatar__m from '../../../../assets/icons/avatar--m.svg' with { loader: 'text' };
import avatar_dot__m from '../../../../assets/icons/avatar-dot--m.svg' with { loader: 'text' };
import avatar_dot_full__m from '../../../../assets/icons/avatar-dot-full--m.svg' with { loader: 'text' };
import avatar_full__m from '../../../../assets/icons/avatar-full--m.svg' with { loader: 'text' };
import badge__m from '../../../../assets/icons/badge--m.svg' with { loader: 'text' };
import badge__s from '../../../../assets/icons/badge--s.svg' with { loader: 'text' };
import badge_bronze__m from '../../../../assets/icons/badge-bronze--m.svg' with { loader: 'text' };
import badge_gold__m from '../../../../assets/icons/badge-gold--m.svg' with { loader: 'text' };
import badge_silver__m from '../../../../assets/icons/badge-silver--m.svg' with { loader: 'text' };
import ballot__s from '../../../../assets/icons/ballot--s.svg' with { loader: 'text' };
import ballot_full__s from '../../../../assets/icons/ballot-full--s.svg' with { loader: 'text' };
import ban__m from '../../../../assets/icons/ban--m.svg' with { loader: 'text' };
import ban__s from '../../../../assets/icons/ban--s.svg' with { loader: 'text' };
import bell__m from '../../../../assets/icons/bell--m.svg' with { loader: 'text' };
import bell__s from '../../../../assets/icons/bell--s.svg' with { loader: 'text' };
import bell_dot__m from '../../../../assets/icons/bell-dot--m.svg' with { loader: 'text' };
import bell_full__m from '../../../../assets/icons/bell-full--m.svg' with { loader: 'text' };
import bell_full__s from '../../../../assets/icons/bell-full--s.svg' with { loader: 'text' };
import bell_line__m from '../../../../assets/icons/bell-line--m.svg' with { loader: 'text' };
import bell_line__s from '../../../../assets/icons/bell-line--s.svg' with { loader: 'text' };
import bell_ring__m from '../../../../assets/icons/bell-ring--m.svg' with { loader: 'text' };
import bin__m from '../../../../assets/icons/bin--m.svg' with { loader: 'text' };
import bin__s from '../../../../assets/icons/bin--s.svg' with { loader: 'text' };
import book_arrow_up__m from '../../../../assets/icons/book-arrow-up--m.svg' with { loader: 'text' };
import book_arrow_up__s from '../../../../assets/icons/book-arrow-up--s.svg' with { loader: 'text' };
import book_lines__m from '../../../../assets/icons/book-lines--m.svg' with { loader: 'text' };
import book_lines__s from '../../../../assets/icons/book-lines--s.svg' with { loader: 'text' };
import bookmark__m from '../../../../assets/icons/bookmark--m.svg' with { loader: 'text' };
import bookmark__s from '../../../../assets/icons/bookmark--s.svg' with { loader: 'text' };
import bookmark_cross__m from '../../../../assets/icons/bookmark-cross--m.svg' with { loader: 'text' };
import bookmark_cross__s from '../../../../assets/icons/bookmark-cross--s.svg' with { loader: 'text' };
import bookmark_full__s from '../../../../assets/icons/bookmark-full--s.svg' with { loader: 'text' };
import bookmark_full__xs from '../../../../assets/icons/bookmark-full--xs.svg' with { loader: 'text' };
import books__m from '../../../../assets/icons/books--m.svg' with { loader: 'text' };
import books__s from '../../../../assets/icons/books--s.svg' with { loader: 'text' };
import box_arrow_up__m from '../../../../assets/icons/box-arrow-up--m.svg' with { loader: 'text' };
import box_arrow_up__s from '../../../../assets/icons/box-arrow-up--s.svg' with { loader: 'text' };
import broadcast__s from '../../../../assets/icons/broadcast--s.svg' with { loader: 'text' };
import building__m from '../../../../assets/icons/building--m.svg' with { loader: 'text' };
import building__s from '../../../../assets/icons/building--s.svg' with { loader: 'text' };
import bulb_full__m from '../../../../assets/icons/bulb-full--m.svg' with { loader: 'text' };
import bulb_full__s from '../../../../assets/icons/bulb-full--s.svg' with { loader: 'text' };
import cake__m from '../../../../assets/icons/cake--m.svg' with { loader: 'text' };
import cake__s from '../../../../assets/icons/cake--s.svg' with { loader: 'text' };
import calendar__m from '../../../../assets/icons/calendar--m.svg' with { loader: 'text' };
import calendar__s from '../../../../assets/icons/calendar--s.svg' with { loader: 'text' };
import calendar_clock__m from '../../../../assets/icons/calendar-clock--m.svg' with { loader: 'text' };
import calendar_clock__s from '../../../../assets/icons/calendar-clock--s.svg' with { loader: 'text' };
import calendar_cross__m from '../../../../assets/icons/calendar-cross--m.svg' with { loader: 'text' };
import calendar_cross__s from '../../../../assets/icons/calendar-cross--s.svg' with { loader: 'text' };
import call__m from '../../../../assets/icons/call--m.svg' with { loader: 'text' };
import call__s from '../../../../assets/icons/call--s.svg' with { loader: 'text' };
import cards__m from '../../../../assets/icons/cards--m.svg' with { loader: 'text' };
import cards__s from '../../../../assets/icons/cards--s.svg' with { loader: 'text' };
import cards_dot__m from '../../../../assets/icons/cards-dot--m.svg' with { loader: 'text' };
import cards_dot_full__m from '../../../../assets/icons/cards-dot-full--m.svg' with { loader: 'text' };
import cards_full__m from '../../../../assets/icons/cards-full--m.svg' with { loader: 'text' };
import chain__m from '../../../../assets/icons/chain--m.svg' with { loader: 'text' };
import chain__s from '../../../../assets/icons/chain--s.svg' with { loader: 'text' };
import chain_line__m from '../../../../assets/icons/chain-line--m.svg' with { loader: 'text' };
import chain_line__s from '../../../../assets/icons/chain-line--s.svg' with { loader: 'text' };
import chart__m from '../../../../assets/icons/chart--m.svg' with { loader: 'text' };
import chart__s from '../../../../assets/icons/chart--s.svg' with { loader: 'text' };
import chart_dot__m from '../../../../assets/icons/chart-dot--m.svg' with { loader: 'text' };
import chart_dot_full__m from '../../../../assets/icons/chart-dot-full--m.svg' with { loader: 'text' };
import chart_full__m from '../../../../assets/icons/chart-full--m.svg' with { loader: 'text' };
import chat_bubble__m from '../../../../assets/icons/chat-bubble--m.svg' with { loader: 'text' };
import chat_bubble__s from '../../../../assets/icons/chat-bubble--s.svg' with { loader: 'text' };
import chat_bubble_dot__m from '../../../../assets/icons/chat-bubble-dot--m.svg' with { loader: 'text' };
import chat_bubble_dot_full__m from '../../../../assets/icons/chat-bubble-dot-full--m.svg' with {
  loader: 'text',
};
import chat_bubble_full__m from '../../../../assets/icons/chat-bubble-full--m.svg' with { loader: 'text' };
import chat_bubble_lines__m from '../../../../assets/icons/chat-bubble-lines--m.svg' with { loader: 'text' };
import chat_bubble_lines__s from '../../../../assets/icons/chat-bubble-lines--s.svg' with { loader: 'text' };
import chat_heart__m from '../../../../assets/icons/chat-heart--m.svg' with { loader: 'text' };
import chat_heart__s from '../../../../assets/icons/chat-heart--s.svg' with { loader: 'text' };
import chevron_down__m from '../../../../assets/icons/chevron-down--m.svg' with { loader: 'text' };
import chevron_down__s from '../../../../assets/icons/chevron-down--s.svg' with { loader: 'text' };
import chevron_down__xs from '../../../../assets/icons/chevron-down--xs.svg' with { loader: 'text' };
import chevron_down from '../../../../assets/icons/chevron-down.svg' with { loader: 'text' };
import chevron_left__m from '../../../../assets/icons/chevron-left--m.svg' with { loader: 'text' };
import chevron_left__s from '../../../../assets/icons/chevron-left--s.svg' with { loader: 'text' };
import chevron_right__m from '../../../../assets/icons/chevron-right--m.svg' with { loader: 'text' };
import chevron_right__s from '../../../../assets/icons/chevron-right--s.svg' with { loader: 'text' };
import chevron_up__m from '../../../../assets/icons/chevron-up--m.svg' with { loader: 'text' };
import chevron_up__s from '../../../../assets/icons/chevron-up--s.svg' with { loader: 'text' };
import circle__s from '../../../../assets/icons/circle--s.svg' with { loader: 'text' };
import circle_check_success__m from '../../../../assets/icons/circle-check-success--m.svg' with {
  loader: 'text',
};
import circle_check_success__s from '../../../../assets/icons/circle-check-success--s.svg' with {
  loader: 'text',
};
import circle_cross__lg from '../../../../assets/icons/circle-cross--lg.svg' with { loader: 'text' };
import circle_cross__m from '../../../../assets/icons/circle-cross--m.svg' with { loader: 'text' };
import circle_cross__s from '../../../../assets/icons/circle-cross--s.svg' with { loader: 'text' };
import circle_cross_error__m from '../../../../assets/icons/circle-cross-error--m.svg' with {
  loader: 'text',
};
import circle_cross_error__s from '../../../../assets/icons/circle-cross-error--s.svg' with {
  loader: 'text',
};
import circle_exclamation__m from '../../../../assets/icons/circle-exclamation--m.svg' with {
  loader: 'text',
};
import circle_exclamation__s from '../../../../assets/icons/circle-exclamation--s.svg' with {
  loader: 'text',
};
import circle_i__m from '../../../../assets/icons/circle-i--m.svg' with { loader: 'text' };
import circle_i__s from '../../../../assets/icons/circle-i--s.svg' with { loader: 'text' };
import circle_i__xs from '../../../../assets/icons/circle-i--xs.svg' with { loader: 'text' };
import circle_minus__s from '../../../../assets/icons/circle-minus--s.svg' with { loader: 'text' };
import circle_play__s from '../../../../assets/icons/circle-play--s.svg' with { loader: 'text' };
import circle_point__m from '../../../../assets/icons/circle-point--m.svg' with { loader: 'text' };
import circle_question__s from '../../../../assets/icons/circle-question--s.svg' with { loader: 'text' };
import circle_tick__lg from '../../../../assets/icons/circle-tick--lg.svg' with { loader: 'text' };
import circle_tick__m from '../../../../assets/icons/circle-tick--m.svg' with { loader: 'text' };
import circle_tick__s from '../../../../assets/icons/circle-tick--s.svg' with { loader: 'text' };
import circle_tick_full__s from '../../../../assets/icons/circle-tick-full--s.svg' with { loader: 'text' };
import clipboard_list__m from '../../../../assets/icons/clipboard-list--m.svg' with { loader: 'text' };
import clipboard_list__s from '../../../../assets/icons/clipboard-list--s.svg' with { loader: 'text' };
import clipboard_tick__s from '../../../../assets/icons/clipboard-tick--s.svg' with { loader: 'text' };
import clock__m from '../../../../assets/icons/clock--m.svg' with { loader: 'text' };
import clock__s from '../../../../assets/icons/clock--s.svg' with { loader: 'text' };
import clock from '../../../../assets/icons/clock.svg' with { loader: 'text' };
import close__m from '../../../../assets/icons/close--m.svg' with { loader: 'text' };
import close__s from '../../../../assets/icons/close--s.svg' with { loader: 'text' };
import close__tiny from '../../../../assets/icons/close--tiny.svg' with { loader: 'text' };
import columns__s from '../../../../assets/icons/columns--s.svg' with { loader: 'text' };
import comment__m from '../../../../assets/icons/comment--m.svg' with { loader: 'text' };
import comment__s from '../../../../assets/icons/comment--s.svg' with { loader: 'text' };
import compass__m from '../../../../assets/icons/compass--m.svg' with { loader: 'text' };
import compass__s from '../../../../assets/icons/compass--s.svg' with { loader: 'text' };
import contact_book__m from '../../../../assets/icons/contact-book--m.svg' with { loader: 'text' };
import contact_book__s from '../../../../assets/icons/contact-book--s.svg' with { loader: 'text' };
import cross__xs from '../../../../assets/icons/cross--xs.svg' with { loader: 'text' };
import document_doc from '../../../../assets/icons/document-doc.svg' with { loader: 'text' };
import document_pdf from '../../../../assets/icons/document-pdf.svg' with { loader: 'text' };
import document_ppt from '../../../../assets/icons/document-ppt.svg' with { loader: 'text' };
import document_xls from '../../../../assets/icons/document-xls.svg' with { loader: 'text' };
import door_arrow__m from '../../../../assets/icons/door-arrow--m.svg' with { loader: 'text' };
import door_arrow__s from '../../../../assets/icons/door-arrow--s.svg' with { loader: 'text' };
import dot_square_cursor__lg from '../../../../assets/icons/dot-square-cursor--lg.svg' with {
  loader: 'text',
};
import dot from '../../../../assets/icons/dot.svg' with { loader: 'text' };
import dots__m from '../../../../assets/icons/dots--m.svg' with { loader: 'text' };
import dots__s from '../../../../assets/icons/dots--s.svg' with { loader: 'text' };
import dots_column__m from '../../../../assets/icons/dots-column--m.svg' with { loader: 'text' };
import double_tick__m from '../../../../assets/icons/double-tick--m.svg' with { loader: 'text' };
import double_tick__s from '../../../../assets/icons/double-tick--s.svg' with { loader: 'text' };
import education_dot_hat__m from '../../../../assets/icons/education-dot-hat--m.svg' with { loader: 'text' };
import education_hat__m from '../../../../assets/icons/education-hat--m.svg' with { loader: 'text' };
import education_hat__s from '../../../../assets/icons/education-hat--s.svg' with { loader: 'text' };
import education_hat_dot__m from '../../../../assets/icons/education-hat-dot--m.svg' with { loader: 'text' };
import education_hat_dot_full__m from '../../../../assets/icons/education-hat-dot-full--m.svg' with {
  loader: 'text',
};
import education_hat_full__m from '../../../../assets/icons/education-hat-full--m.svg' with {
  loader: 'text',
};
import envelope__m from '../../../../assets/icons/envelope--m.svg' with { loader: 'text' };
import envelope__s from '../../../../assets/icons/envelope--s.svg' with { loader: 'text' };
import error from '../../../../assets/icons/error.svg' with { loader: 'text' };
import eye__m from '../../../../assets/icons/eye--m.svg' with { loader: 'text' };
import eye__s from '../../../../assets/icons/eye--s.svg' with { loader: 'text' };
import eye_full__m from '../../../../assets/icons/eye-full--m.svg' with { loader: 'text' };
import eye_line__m from '../../../../assets/icons/eye-line--m.svg' with { loader: 'text' };
import eye_line__s from '../../../../assets/icons/eye-line--s.svg' with { loader: 'text' };
import eye from '../../../../assets/icons/eye.svg' with { loader: 'text' };
import female__s from '../../../../assets/icons/female--s.svg' with { loader: 'text' };
import file_padlock__m from '../../../../assets/icons/file-padlock--m.svg' with { loader: 'text' };
import film__lg from '../../../../assets/icons/film--lg.svg' with { loader: 'text' };
import film__m from '../../../../assets/icons/film--m.svg' with { loader: 'text' };
import film__s from '../../../../assets/icons/film--s.svg' with { loader: 'text' };
import folder_arrow_down from '../../../../assets/icons/folder-arrow-down.svg' with { loader: 'text' };
import folder_plane from '../../../../assets/icons/folder-plane.svg' with { loader: 'text' };
import forward_30__m from '../../../../assets/icons/forward-30--m.svg' with { loader: 'text' };
import forward_30__s from '../../../../assets/icons/forward-30--s.svg' with { loader: 'text' };
import frame_eye__m from '../../../../assets/icons/frame-eye--m.svg' with { loader: 'text' };
import frame_eye__s from '../../../../assets/icons/frame-eye--s.svg' with { loader: 'text' };
import funnel__m from '../../../../assets/icons/funnel--m.svg' with { loader: 'text' };
import funnel__s from '../../../../assets/icons/funnel--s.svg' with { loader: 'text' };
import gauge__m from '../../../../assets/icons/gauge--m.svg' with { loader: 'text' };
import gear_full__m from '../../../../assets/icons/gear-full--m.svg' with { loader: 'text' };
import gear_wheel__m from '../../../../assets/icons/gear-wheel--m.svg' with { loader: 'text' };
import gear_wheel__s from '../../../../assets/icons/gear-wheel--s.svg' with { loader: 'text' };
import gear_wheel_dot__m from '../../../../assets/icons/gear-wheel-dot--m.svg' with { loader: 'text' };
import gear_wheel_dot_full__m from '../../../../assets/icons/gear-wheel-dot-full--m.svg' with {
  loader: 'text',
};
import gear_wheel_full__m from '../../../../assets/icons/gear-wheel-full--m.svg' with { loader: 'text' };
import globe__m from '../../../../assets/icons/globe--m.svg' with { loader: 'text' };
import globe__s from '../../../../assets/icons/globe--s.svg' with { loader: 'text' };
import globe_line__s from '../../../../assets/icons/globe-line--s.svg' with { loader: 'text' };
import grip__s from '../../../../assets/icons/grip--s.svg' with { loader: 'text' };
import group__m from '../../../../assets/icons/group--m.svg' with { loader: 'text' };
import group__s from '../../../../assets/icons/group--s.svg' with { loader: 'text' };
import hash__m from '../../../../assets/icons/hash--m.svg' with { loader: 'text' };
import hash__s from '../../../../assets/icons/hash--s.svg' with { loader: 'text' };
import hash_dot__m from '../../../../assets/icons/hash-dot--m.svg' with { loader: 'text' };
import hash_dot_full__m from '../../../../assets/icons/hash-dot-full--m.svg' with { loader: 'text' };
import hash_full__m from '../../../../assets/icons/hash-full--m.svg' with { loader: 'text' };
import highlighter__m from '../../../../assets/icons/highlighter--m.svg' with { loader: 'text' };
import highlighter__s from '../../../../assets/icons/highlighter--s.svg' with { loader: 'text' };
import hourglass__m from '../../../../assets/icons/hourglass--m.svg' with { loader: 'text' };
import hourglass__s from '../../../../assets/icons/hourglass--s.svg' with { loader: 'text' };
import ic_caron from '../../../../assets/icons/ic-caron.svg' with { loader: 'text' };
import ic_check from '../../../../assets/icons/ic-check.svg' with { loader: 'text' };
import ic_muted_small from '../../../../assets/icons/ic-muted-small.svg' with { loader: 'text' };
import ic_pause from '../../../../assets/icons/ic-pause.svg' with { loader: 'text' };
import ic_play_with_circle from '../../../../assets/icons/ic-play-with-circle.svg' with { loader: 'text' };
import ic_play from '../../../../assets/icons/ic-play.svg' with { loader: 'text' };
import ic_score_bronze from '../../../../assets/icons/ic-score-bronze.svg' with { loader: 'text' };
import ic_score_gold from '../../../../assets/icons/ic-score-gold.svg' with { loader: 'text' };
import ic_score_silver from '../../../../assets/icons/ic-score-silver.svg' with { loader: 'text' };
import ic_trash from '../../../../assets/icons/ic-trash.svg' with { loader: 'text' };
import ic_user from '../../../../assets/icons/ic-user.svg' with { loader: 'text' };
import ic_chat from '../../../../assets/icons/ic_chat.svg' with { loader: 'text' };
import ic_download from '../../../../assets/icons/ic_download.svg' with { loader: 'text' };
import ic_learn_gamecat from '../../../../assets/icons/ic_learn_gamecat.svg' with { loader: 'text' };
import ic_newsfeed from '../../../../assets/icons/ic_newsfeed.svg' with { loader: 'text' };
import ic_next_previous from '../../../../assets/icons/ic_next_previous.svg' with { loader: 'text' };
import ic_video from '../../../../assets/icons/ic_video.svg' with { loader: 'text' };
import image__lg from '../../../../assets/icons/image--lg.svg' with { loader: 'text' };
import image__m from '../../../../assets/icons/image--m.svg' with { loader: 'text' };
import image__s from '../../../../assets/icons/image--s.svg' with { loader: 'text' };
import image_arrow_down__s from '../../../../assets/icons/image-arrow-down--s.svg' with { loader: 'text' };
import key__m from '../../../../assets/icons/key--m.svg' with { loader: 'text' };
import key__s from '../../../../assets/icons/key--s.svg' with { loader: 'text' };
import layers__s from '../../../../assets/icons/layers--s.svg' with { loader: 'text' };
import leave__s from '../../../../assets/icons/leave--s.svg' with { loader: 'text' };
import letter_bold__m from '../../../../assets/icons/letter-bold--m.svg' with { loader: 'text' };
import letter_cross__m from '../../../../assets/icons/letter-cross--m.svg' with { loader: 'text' };
import letter_italic__m from '../../../../assets/icons/letter-italic--m.svg' with { loader: 'text' };
import letter_line__m from '../../../../assets/icons/letter-line--m.svg' with { loader: 'text' };
import letter_strike__m from '../../../../assets/icons/letter-strike--m.svg' with { loader: 'text' };
import letter_underline__m from '../../../../assets/icons/letter-underline--m.svg' with { loader: 'text' };
import link__m from '../../../../assets/icons/link--m.svg' with { loader: 'text' };
import link__s from '../../../../assets/icons/link--s.svg' with { loader: 'text' };
import list_cards__s from '../../../../assets/icons/list-cards--s.svg' with { loader: 'text' };
import list_dots__m from '../../../../assets/icons/list-dots--m.svg' with { loader: 'text' };
import list_numbers__m from '../../../../assets/icons/list-numbers--m.svg' with { loader: 'text' };
import list_ticks__s from '../../../../assets/icons/list-ticks--s.svg' with { loader: 'text' };
import list_tree__m from '../../../../assets/icons/list-tree--m.svg' with { loader: 'text' };
import list_tree__s from '../../../../assets/icons/list-tree--s.svg' with { loader: 'text' };
import loupe__m from '../../../../assets/icons/loupe--m.svg' with { loader: 'text' };
import loupe__s from '../../../../assets/icons/loupe--s.svg' with { loader: 'text' };
import male__s from '../../../../assets/icons/male--s.svg' with { loader: 'text' };
import map_pin__s from '../../../../assets/icons/map-pin--s.svg' with { loader: 'text' };
import medal__s from '../../../../assets/icons/medal--s.svg' with { loader: 'text' };
import message_received from '../../../../assets/icons/message-received.svg' with { loader: 'text' };
import microphone__m from '../../../../assets/icons/microphone--m.svg' with { loader: 'text' };
import microphone__s from '../../../../assets/icons/microphone--s.svg' with { loader: 'text' };
import minus__s from '../../../../assets/icons/minus--s.svg' with { loader: 'text' };
import moon__lg from '../../../../assets/icons/moon--lg.svg' with { loader: 'text' };
import moon__m from '../../../../assets/icons/moon--m.svg' with { loader: 'text' };
import moon__s from '../../../../assets/icons/moon--s.svg' with { loader: 'text' };
import moon__xs from '../../../../assets/icons/moon--xs.svg' with { loader: 'text' };
import news from '../../../../assets/icons/news.svg' with { loader: 'text' };
import note__m from '../../../../assets/icons/note--m.svg' with { loader: 'text' };
import note__s from '../../../../assets/icons/note--s.svg' with { loader: 'text' };
import note__xs from '../../../../assets/icons/note--xs.svg' with { loader: 'text' };
import note_plus__m from '../../../../assets/icons/note-plus--m.svg' with { loader: 'text' };
import note_plus__s from '../../../../assets/icons/note-plus--s.svg' with { loader: 'text' };
import notepad__lg from '../../../../assets/icons/notepad--lg.svg' with { loader: 'text' };
import notepad__m from '../../../../assets/icons/notepad--m.svg' with { loader: 'text' };
import open_arrow__m from '../../../../assets/icons/open-arrow--m.svg' with { loader: 'text' };
import open_arrow__s from '../../../../assets/icons/open-arrow--s.svg' with { loader: 'text' };
import organisation__m from '../../../../assets/icons/organisation--m.svg' with { loader: 'text' };
import organisation__s from '../../../../assets/icons/organisation--s.svg' with { loader: 'text' };
import padlock__m from '../../../../assets/icons/padlock--m.svg' with { loader: 'text' };
import padlock__s from '../../../../assets/icons/padlock--s.svg' with { loader: 'text' };
import padlock_open__s from '../../../../assets/icons/padlock-open--s.svg' with { loader: 'text' };
import palette__m from '../../../../assets/icons/palette--m.svg' with { loader: 'text' };
import palette__s from '../../../../assets/icons/palette--s.svg' with { loader: 'text' };
import paper__m from '../../../../assets/icons/paper--m.svg' with { loader: 'text' };
import paper__s from '../../../../assets/icons/paper--s.svg' with { loader: 'text' };
import paper_pen__m from '../../../../assets/icons/paper-pen--m.svg' with { loader: 'text' };
import paper_plane__m from '../../../../assets/icons/paper-plane--m.svg' with { loader: 'text' };
import paper_plane__s from '../../../../assets/icons/paper-plane--s.svg' with { loader: 'text' };
import paperclip__m from '../../../../assets/icons/paperclip--m.svg' with { loader: 'text' };
import paperclip__s from '../../../../assets/icons/paperclip--s.svg' with { loader: 'text' };
import pause__lg from '../../../../assets/icons/pause--lg.svg' with { loader: 'text' };
import pause__m from '../../../../assets/icons/pause--m.svg' with { loader: 'text' };
import pause__s from '../../../../assets/icons/pause--s.svg' with { loader: 'text' };
import pen__m from '../../../../assets/icons/pen--m.svg' with { loader: 'text' };
import pen__s from '../../../../assets/icons/pen--s.svg' with { loader: 'text' };
import pen_clock__s from '../../../../assets/icons/pen-clock--s.svg' with { loader: 'text' };
import pencil__m from '../../../../assets/icons/pencil--m.svg' with { loader: 'text' };
import pencil from '../../../../assets/icons/pencil.svg' with { loader: 'text' };
import phone_mobile__m from '../../../../assets/icons/phone-mobile--m.svg' with { loader: 'text' };
import phone_mobile__s from '../../../../assets/icons/phone-mobile--s.svg' with { loader: 'text' };
import pin__m from '../../../../assets/icons/pin--m.svg' with { loader: 'text' };
import pin__s from '../../../../assets/icons/pin--s.svg' with { loader: 'text' };
import pin_line__m from '../../../../assets/icons/pin-line--m.svg' with { loader: 'text' };
import pin_line__s from '../../../../assets/icons/pin-line--s.svg' with { loader: 'text' };
import pin_place__m from '../../../../assets/icons/pin-place--m.svg' with { loader: 'text' };
import pin_place__s from '../../../../assets/icons/pin-place--s.svg' with { loader: 'text' };
import play__lg from '../../../../assets/icons/play--lg.svg' with { loader: 'text' };
import play__m from '../../../../assets/icons/play--m.svg' with { loader: 'text' };
import play__s from '../../../../assets/icons/play--s.svg' with { loader: 'text' };
import plug__m from '../../../../assets/icons/plug--m.svg' with { loader: 'text' };
import plug__s from '../../../../assets/icons/plug--s.svg' with { loader: 'text' };
import plus__m from '../../../../assets/icons/plus--m.svg' with { loader: 'text' };
import plus__s from '../../../../assets/icons/plus--s.svg' with { loader: 'text' };
import podium__m from '../../../../assets/icons/podium--m.svg' with { loader: 'text' };
import podium__s from '../../../../assets/icons/podium--s.svg' with { loader: 'text' };
import polypoint from '../../../../assets/icons/polypoint.svg' with { loader: 'text' };
import pyramid__m from '../../../../assets/icons/pyramid--m.svg' with { loader: 'text' };
import pyramid_dot__m from '../../../../assets/icons/pyramid-dot--m.svg' with { loader: 'text' };
import pyramid_dot_full__m from '../../../../assets/icons/pyramid-dot-full--m.svg' with { loader: 'text' };
import pyramid_full__m from '../../../../assets/icons/pyramid-full--m.svg' with { loader: 'text' };
import quiz_media from '../../../../assets/icons/quiz-media.svg' with { loader: 'text' };
import quiz_multiple_choice from '../../../../assets/icons/quiz-multiple-choice.svg' with { loader: 'text' };
import quiz_single_choice from '../../../../assets/icons/quiz-single-choice.svg' with { loader: 'text' };
import replay__m from '../../../../assets/icons/replay--m.svg' with { loader: 'text' };
import replay_30__m from '../../../../assets/icons/replay-30--m.svg' with { loader: 'text' };
import replay_30__s from '../../../../assets/icons/replay-30--s.svg' with { loader: 'text' };
import scroll__m from '../../../../assets/icons/scroll--m.svg' with { loader: 'text' };
import scroll__s from '../../../../assets/icons/scroll--s.svg' with { loader: 'text' };
import separator__s from '../../../../assets/icons/separator--s.svg' with { loader: 'text' };
import share__m from '../../../../assets/icons/share--m.svg' with { loader: 'text' };
import share__s from '../../../../assets/icons/share--s.svg' with { loader: 'text' };
import shield_tick__m from '../../../../assets/icons/shield-tick--m.svg' with { loader: 'text' };
import shield_tick__s from '../../../../assets/icons/shield-tick--s.svg' with { loader: 'text' };
import sign_female__m from '../../../../assets/icons/sign-female--m.svg' with { loader: 'text' };
import sign_female__s from '../../../../assets/icons/sign-female--s.svg' with { loader: 'text' };
import sign_male__m from '../../../../assets/icons/sign-male--m.svg' with { loader: 'text' };
import sign_male__s from '../../../../assets/icons/sign-male--s.svg' with { loader: 'text' };
import sliders__m from '../../../../assets/icons/sliders--m.svg' with { loader: 'text' };
import sliders__s from '../../../../assets/icons/sliders--s.svg' with { loader: 'text' };
import smile_plus__m from '../../../../assets/icons/smile-plus--m.svg' with { loader: 'text' };
import smile_plus__s from '../../../../assets/icons/smile-plus--s.svg' with { loader: 'text' };
import sort_lines__m from '../../../../assets/icons/sort-lines--m.svg' with { loader: 'text' };
import speaker__m from '../../../../assets/icons/speaker--m.svg' with { loader: 'text' };
import speaker__s from '../../../../assets/icons/speaker--s.svg' with { loader: 'text' };
import speech__m from '../../../../assets/icons/speech--m.svg' with { loader: 'text' };
import speech__s from '../../../../assets/icons/speech--s.svg' with { loader: 'text' };
import spinner from '../../../../assets/icons/spinner.svg' with { loader: 'text' };
import square__m from '../../../../assets/icons/square--m.svg' with { loader: 'text' };
import square_line__s from '../../../../assets/icons/square-line--s.svg' with { loader: 'text' };
import square_open_arrow_top_left__m from '../../../../assets/icons/square-open-arrow-top-left--m.svg' with {
  loader: 'text',
};
import square_open_arrow_top_left__s from '../../../../assets/icons/square-open-arrow-top-left--s.svg' with {
  loader: 'text',
};
import square_pen__m from '../../../../assets/icons/square-pen--m.svg' with { loader: 'text' };
import square_pen__s from '../../../../assets/icons/square-pen--s.svg' with { loader: 'text' };
import square_tick__m from '../../../../assets/icons/square-tick--m.svg' with { loader: 'text' };
import squares__m from '../../../../assets/icons/squares--m.svg' with { loader: 'text' };
import squares__s from '../../../../assets/icons/squares--s.svg' with { loader: 'text' };
import star__m from '../../../../assets/icons/star--m.svg' with { loader: 'text' };
import star__s from '../../../../assets/icons/star--s.svg' with { loader: 'text' };
import star_full__m from '../../../../assets/icons/star-full--m.svg' with { loader: 'text' };
import star_full__s from '../../../../assets/icons/star-full--s.svg' with { loader: 'text' };
import star_bronze from '../../../../assets/icons/star_bronze.svg' with { loader: 'text' };
import star_gold from '../../../../assets/icons/star_gold.svg' with { loader: 'text' };
import star_silver from '../../../../assets/icons/star_silver.svg' with { loader: 'text' };
import stopwatch__lg from '../../../../assets/icons/stopwatch--lg.svg' with { loader: 'text' };
import stopwatch__m from '../../../../assets/icons/stopwatch--m.svg' with { loader: 'text' };
import stopwatch__s from '../../../../assets/icons/stopwatch--s.svg' with { loader: 'text' };
import stopwatch_line__s from '../../../../assets/icons/stopwatch-line--s.svg' with { loader: 'text' };
import thumb_full__s from '../../../../assets/icons/thumb-full--s.svg' with { loader: 'text' };
import thumbs_down__m from '../../../../assets/icons/thumbs-down--m.svg' with { loader: 'text' };
import thumbs_down__s from '../../../../assets/icons/thumbs-down--s.svg' with { loader: 'text' };
import thumbs_down_full__m from '../../../../assets/icons/thumbs-down-full--m.svg' with { loader: 'text' };
import thumbs_down_full__s from '../../../../assets/icons/thumbs-down-full--s.svg' with { loader: 'text' };
import thumbs_up__m from '../../../../assets/icons/thumbs-up--m.svg' with { loader: 'text' };
import thumbs_up__s from '../../../../assets/icons/thumbs-up--s.svg' with { loader: 'text' };
import thumbs_up_full__m from '../../../../assets/icons/thumbs-up-full--m.svg' with { loader: 'text' };
import thumbs_up_full__s from '../../../../assets/icons/thumbs-up-full--s.svg' with { loader: 'text' };
import thumbs_up_solid__m from '../../../../assets/icons/thumbs-up-solid--m.svg' with { loader: 'text' };
import thumbs_up_solid__s from '../../../../assets/icons/thumbs-up-solid--s.svg' with { loader: 'text' };
import tick__lg from '../../../../assets/icons/tick--lg.svg' with { loader: 'text' };
import tick__m from '../../../../assets/icons/tick--m.svg' with { loader: 'text' };
import tick__s from '../../../../assets/icons/tick--s.svg' with { loader: 'text' };
import tick from '../../../../assets/icons/tick.svg' with { loader: 'text' };
import tray_arrow_down__m from '../../../../assets/icons/tray-arrow-down--m.svg' with { loader: 'text' };
import tray_arrow_down__s from '../../../../assets/icons/tray-arrow-down--s.svg' with { loader: 'text' };
import tray_arrow_up__lg from '../../../../assets/icons/tray-arrow-up--lg.svg' with { loader: 'text' };
import tray_arrow_up__m from '../../../../assets/icons/tray-arrow-up--m.svg' with { loader: 'text' };
import tree from '../../../../assets/icons/tree.svg' with { loader: 'text' };
import triangle__m from '../../../../assets/icons/triangle--m.svg' with { loader: 'text' };
import triangle__s from '../../../../assets/icons/triangle--s.svg' with { loader: 'text' };
import triangle__xs from '../../../../assets/icons/triangle--xs.svg' with { loader: 'text' };
import triangle_full__m from '../../../../assets/icons/triangle-full--m.svg' with { loader: 'text' };
import triangle_full__s from '../../../../assets/icons/triangle-full--s.svg' with { loader: 'text' };
import user__m from '../../../../assets/icons/user--m.svg' with { loader: 'text' };
import user__s from '../../../../assets/icons/user--s.svg' with { loader: 'text' };
import user_gear__m from '../../../../assets/icons/user-gear--m.svg' with { loader: 'text' };
import user_gear__s from '../../../../assets/icons/user-gear--s.svg' with { loader: 'text' };
import user_plus__m from '../../../../assets/icons/user-plus--m.svg' with { loader: 'text' };
import user_plus__s from '../../../../assets/icons/user-plus--s.svg' with { loader: 'text' };
import user_shield__m from '../../../../assets/icons/user-shield--m.svg' with { loader: 'text' };
import user_shield__s from '../../../../assets/icons/user-shield--s.svg' with { loader: 'text' };
import user_tick__m from '../../../../assets/icons/user-tick--m.svg' with { loader: 'text' };
import user_tick__s from '../../../../assets/icons/user-tick--s.svg' with { loader: 'text' };
import virtual_meet__m from '../../../../assets/icons/virtual-meet--m.svg' with { loader: 'text' };
import virtual_meet__s from '../../../../assets/icons/virtual-meet--s.svg' with { loader: 'text' };
import virtual_meet_dot__m from '../../../../assets/icons/virtual-meet-dot--m.svg' with { loader: 'text' };
import virtual_meet_dot_full__m from '../../../../assets/icons/virtual-meet-dot-full--m.svg' with {
  loader: 'text',
};
import virtual_meet_full__m from '../../../../assets/icons/virtual-meet-full--m.svg' with { loader: 'text' };
import wifi__s from '../../../../assets/icons/wifi--s.svg' with { loader: 'text' };
import wifi_line__s from '../../../../assets/icons/wifi-line--s.svg' with { loader: 'text' };
import x from '../../../../assets/icons/x.svg' with { loader: 'text' };

/** Changes with the illustrations, so that browsers keep their files until then. */
export const ICON_SET_TAG = 'cc766fef';

/**
 * Names only: unlike the drawings below, these files are not imported here, so their content adds
 * nothing to the size of this module. The const assertion keeps each name as a literal type and
 * makes the list read-only, so a type made from it accepts exactly these names and a misspelt one
 * fails to compile.
 */
export const ILLUSTRATIONS = [
  'chat-empty-view.svg',
  'empty-team.svg',
  'illus-bell--xl.svg',
  'illus-doc--xlgst.svg',
  'illus-folder-group--xlg.svg',
  'illus-folder-link--xl.svg',
  'illus-paper-circle-tick--xlgst.svg',
  'illus-paper-docs.svg',
  'illus-paper-loupe--xlgst.svg',
  'illus-paper-loupe-question--xlg.svg',
  'illus-paper-loupe-question--xlgst.svg',
  'illus-release-notes--xl.svg',
  'illus-vimeo.svg',
  'illus-youtube.svg',
] as const;

/**
 * Maps the full file name, with its ending, to the text of the drawing. The text loader puts the
 * content of each file into the bundle, so whoever imports this object gets all the drawings at
 * once, used or not. The identifiers are the file names with hyphens turned into underscores:
 * arrow-down--xs.svg is arrow_down__xs. Names that already have underscores keep them, as
 * ic_chat.svg does, so two files that differ only in that would clash. The keys are not those of
 * FIRST_ICONS, which uses names such as back--medium without an ending, so one can't be looked up
 * in the other.
 */
export const DRAWINGS = {
  'add.svg': add,
  'arrow-again--m.svg': arrow_again__m,
  'arrow-back--m.svg': arrow_back__m,
  'arrow-down--m.svg': arrow_down__m,
  'arrow-down--s.svg': arrow_down__s,
  'arrow-down--xs.svg': arrow_down__xs,
  'arrow-down.svg': arrow_down,
  'arrow-forward--m.svg': arrow_forward__m,
  'arrow-forward--s.svg': arrow_forward__s,
  'arrow-left--m.svg': arrow_left__m,
  'arrow-left--s.svg': arrow_left__s,
  'arrow-reply--m.svg': arrow_reply__m,
  'arrow-reply--s.svg': arrow_reply__s,
  'arrow-right--m.svg': arrow_right__m,
  'arrow-right--s.svg': arrow_right__s,
  'arrow-turn-left--m.svg': arrow_turn_left__m,
  'arrow-turn-left--s.svg': arrow_turn_left__s,
  'arrow-up--m.svg': arrow_up__m,
  'arrow-up--s.svg': arrow_up__s,
  'arrow-up--xs.svg': arrow_up__xs,
  'arrow-up.svg': arrow_up,
  'arrows-circle--m.svg': arrows_circle__m,
  'arrows-circle--s.svg': arrows_circle__s,
  'arrows-in--m.svg': arrows_in__m,
  'arrows-in--s.svg': arrows_in__s,
  'arrows-left-right--m.svg': arrows_left_right__m,
  'arrows-left-right--s.svg': arrows_left_right__s,
  'arrows-out--m.svg': arrows_out__m,
  'arrows-out--s.svg': arrows_out__s,
  'arrows-repeat--lg.svg': arrows_repeat__lg,
  'arrows-repeat--s.svg': arrows_repeat__s,
  'arrows-up-down--m.svg': arrows_up_down__m,
  'arrows-up-down--s.svg': arrows_up_down__s,
  'at--m.svg': at__m,
  'at--s.svg': at__s,
  'avatar--m.svg': avatar__m,
  'avatar-dot--m.svg': avatar_dot__m,
  'avatar-dot-full--m.svg': avatar_dot_full__m,
  'avatar-full--m.svg': avatar_full__m,
  'badge--m.svg': badge__m,
  'badge--s.svg': badge__s,
  'badge-bronze--m.svg': badge_bronze__m,
  'badge-gold--m.svg': badge_gold__m,
  'badge-silver--m.svg': badge_silver__m,
  'ballot--s.svg': ballot__s,
  'ballot-full--s.svg': ballot_full__s,
  'ban--m.svg': ban__m,
  'ban--s.svg': ban__s,
  'bell--m.svg': bell__m,
  'bell--s.svg': bell__s,
  'bell-dot--m.svg': bell_dot__m,
  'bell-full--m.svg': bell_full__m,
  'bell-full--s.svg': bell_full__s,
  'bell-line--m.svg': bell_line__m,
  'bell-line--s.svg': bell_line__s,
  'bell-ring--m.svg': bell_ring__m,
  'bin--m.svg': bin__m,
  'bin--s.svg': bin__s,
  'book-arrow-up--m.svg': book_arrow_up__m,
  'book-arrow-up--s.svg': book_arrow_up__s,
  'book-lines--m.svg': book_lines__m,
  'book-lines--s.svg': book_lines__s,
  'bookmark--m.svg': bookmark__m,
  'bookmark--s.svg': bookmark__s,
  'bookmark-cross--m.svg': bookmark_cross__m,
  'bookmark-cross--s.svg': bookmark_cross__s,
  'bookmark-full--s.svg': bookmark_full__s,
  'bookmark-full--xs.svg': bookmark_full__xs,
  'books--m.svg': books__m,
  'books--s.svg': books__s,
  'box-arrow-up--m.svg': box_arrow_up__m,
  'box-arrow-up--s.svg': box_arrow_up__s,
  'broadcast--s.svg': broadcast__s,
  'building--m.svg': building__m,
  'building--s.svg': building__s,
  'bulb-full--m.svg': bulb_full__m,
  'bulb-full--s.svg': bulb_full__s,
  'cake--m.svg': cake__m,
  'cake--s.svg': cake__s,
  'calendar--m.svg': calendar__m,
  'calendar--s.svg': calendar__s,
  'calendar-clock--m.svg': calendar_clock__m,
  'calendar-clock--s.svg': calendar_clock__s,
  'calendar-cross--m.svg': calendar_cross__m,
  'calendar-cross--s.svg': calendar_cross__s,
  'call--m.svg': call__m,
  'call--s.svg': call__s,
  'cards--m.svg': cards__m,
  'cards--s.svg': cards__s,
  'cards-dot--m.svg': cards_dot__m,
  'cards-dot-full--m.svg': cards_dot_full__m,
  'cards-full--m.svg': cards_full__m,
  'chain--m.svg': chain__m,
  'chain--s.svg': chain__s,
  'chain-line--m.svg': chain_line__m,
  'chain-line--s.svg': chain_line__s,
  'chart--m.svg': chart__m,
  'chart--s.svg': chart__s,
  'chart-dot--m.svg': chart_dot__m,
  'chart-dot-full--m.svg': chart_dot_full__m,
  'chart-full--m.svg': chart_full__m,
  'chat-bubble--m.svg': chat_bubble__m,
  'chat-bubble--s.svg': chat_bubble__s,
  'chat-bubble-dot--m.svg': chat_bubble_dot__m,
  'chat-bubble-dot-full--m.svg': chat_bubble_dot_full__m,
  'chat-bubble-full--m.svg': chat_bubble_full__m,
  'chat-bubble-lines--m.svg': chat_bubble_lines__m,
  'chat-bubble-lines--s.svg': chat_bubble_lines__s,
  'chat-heart--m.svg': chat_heart__m,
  'chat-heart--s.svg': chat_heart__s,
  'chevron-down--m.svg': chevron_down__m,
  'chevron-down--s.svg': chevron_down__s,
  'chevron-down--xs.svg': chevron_down__xs,
  'chevron-down.svg': chevron_down,
  'chevron-left--m.svg': chevron_left__m,
  'chevron-left--s.svg': chevron_left__s,
  'chevron-right--m.svg': chevron_right__m,
  'chevron-right--s.svg': chevron_right__s,
  'chevron-up--m.svg': chevron_up__m,
  'chevron-up--s.svg': chevron_up__s,
  'circle--s.svg': circle__s,
  'circle-check-success--m.svg': circle_check_success__m,
  'circle-check-success--s.svg': circle_check_success__s,
  'circle-cross--lg.svg': circle_cross__lg,
  'circle-cross--m.svg': circle_cross__m,
  'circle-cross--s.svg': circle_cross__s,
  'circle-cross-error--m.svg': circle_cross_error__m,
  'circle-cross-error--s.svg': circle_cross_error__s,
  'circle-exclamation--m.svg': circle_exclamation__m,
  'circle-exclamation--s.svg': circle_exclamation__s,
  'circle-i--m.svg': circle_i__m,
  'circle-i--s.svg': circle_i__s,
  'circle-i--xs.svg': circle_i__xs,
  'circle-minus--s.svg': circle_minus__s,
  'circle-play--s.svg': circle_play__s,
  'circle-point--m.svg': circle_point__m,
  'circle-question--s.svg': circle_question__s,
  'circle-tick--lg.svg': circle_tick__lg,
  'circle-tick--m.svg': circle_tick__m,
  'circle-tick--s.svg': circle_tick__s,
  'circle-tick-full--s.svg': circle_tick_full__s,
  'clipboard-list--m.svg': clipboard_list__m,
  'clipboard-list--s.svg': clipboard_list__s,
  'clipboard-tick--s.svg': clipboard_tick__s,
  'clock--m.svg': clock__m,
  'clock--s.svg': clock__s,
  'clock.svg': clock,
  'close--m.svg': close__m,
  'close--s.svg': close__s,
  'close--tiny.svg': close__tiny,
  'columns--s.svg': columns__s,
  'comment--m.svg': comment__m,
  'comment--s.svg': comment__s,
  'compass--m.svg': compass__m,
  'compass--s.svg': compass__s,
  'contact-book--m.svg': contact_book__m,
  'contact-book--s.svg': contact_book__s,
  'cross--xs.svg': cross__xs,
  'document-doc.svg': document_doc,
  'document-pdf.svg': document_pdf,
  'document-ppt.svg': document_ppt,
  'document-xls.svg': document_xls,
  'door-arrow--m.svg': door_arrow__m,
  'door-arrow--s.svg': door_arrow__s,
  'dot-square-cursor--lg.svg': dot_square_cursor__lg,
  'dot.svg': dot,
  'dots--m.svg': dots__m,
  'dots--s.svg': dots__s,
  'dots-column--m.svg': dots_column__m,
  'double-tick--m.svg': double_tick__m,
  'double-tick--s.svg': double_tick__s,
  'education-dot-hat--m.svg': education_dot_hat__m,
  'education-hat--m.svg': education_hat__m,
  'education-hat--s.svg': education_hat__s,
  'education-hat-dot--m.svg': education_hat_dot__m,
  'education-hat-dot-full--m.svg': education_hat_dot_full__m,
  'education-hat-full--m.svg': education_hat_full__m,
  'envelope--m.svg': envelope__m,
  'envelope--s.svg': envelope__s,
  'error.svg': error,
  'eye--m.svg': eye__m,
  'eye--s.svg': eye__s,
  'eye-full--m.svg': eye_full__m,
  'eye-line--m.svg': eye_line__m,
  'eye-line--s.svg': eye_line__s,
  'eye.svg': eye,
  'female--s.svg': female__s,
  'file-padlock--m.svg': file_padlock__m,
  'film--lg.svg': film__lg,
  'film--m.svg': film__m,
  'film--s.svg': film__s,
  'folder-arrow-down.svg': folder_arrow_down,
  'folder-plane.svg': folder_plane,
  'forward-30--m.svg': forward_30__m,
  'forward-30--s.svg': forward_30__s,
  'frame-eye--m.svg': frame_eye__m,
  'frame-eye--s.svg': frame_eye__s,
  'funnel--m.svg': funnel__m,
  'funnel--s.svg': funnel__s,
  'gauge--m.svg': gauge__m,
  'gear-full--m.svg': gear_full__m,
  'gear-wheel--m.svg': gear_wheel__m,
  'gear-wheel--s.svg': gear_wheel__s,
  'gear-wheel-dot--m.svg': gear_wheel_dot__m,
  'gear-wheel-dot-full--m.svg': gear_wheel_dot_full__m,
  'gear-wheel-full--m.svg': gear_wheel_full__m,
  'globe--m.svg': globe__m,
  'globe--s.svg': globe__s,
  'globe-line--s.svg': globe_line__s,
  'grip--s.svg': grip__s,
  'group--m.svg': group__m,
  'group--s.svg': group__s,
  'hash--m.svg': hash__m,
  'hash--s.svg': hash__s,
  'hash-dot--m.svg': hash_dot__m,
  'hash-dot-full--m.svg': hash_dot_full__m,
  'hash-full--m.svg': hash_full__m,
  'highlighter--m.svg': highlighter__m,
  'highlighter--s.svg': highlighter__s,
  'hourglass--m.svg': hourglass__m,
  'hourglass--s.svg': hourglass__s,
  'ic-caron.svg': ic_caron,
  'ic-check.svg': ic_check,
  'ic-muted-small.svg': ic_muted_small,
  'ic-pause.svg': ic_pause,
  'ic-play-with-circle.svg': ic_play_with_circle,
  'ic-play.svg': ic_play,
  'ic-score-bronze.svg': ic_score_bronze,
  'ic-score-gold.svg': ic_score_gold,
  'ic-score-silver.svg': ic_score_silver,
  'ic-trash.svg': ic_trash,
  'ic-user.svg': ic_user,
  'ic_chat.svg': ic_chat,
  'ic_download.svg': ic_download,
  'ic_learn_gamecat.svg': ic_learn_gamecat,
  'ic_newsfeed.svg': ic_newsfeed,
  'ic_next_previous.svg': ic_next_previous,
  'ic_video.svg': ic_video,
  'image--lg.svg': image__lg,
  'image--m.svg': image__m,
  'image--s.svg': image__s,
  'image-arrow-down--s.svg': image_arrow_down__s,
  'key--m.svg': key__m,
  'key--s.svg': key__s,
  'layers--s.svg': layers__s,
  'leave--s.svg': leave__s,
  'letter-bold--m.svg': letter_bold__m,
  'letter-cross--m.svg': letter_cross__m,
  'letter-italic--m.svg': letter_italic__m,
  'letter-line--m.svg': letter_line__m,
  'letter-strike--m.svg': letter_strike__m,
  'letter-underline--m.svg': letter_underline__m,
  'link--m.svg': link__m,
  'link--s.svg': link__s,
  'list-cards--s.svg': list_cards__s,
  'list-dots--m.svg': list_dots__m,
  'list-numbers--m.svg': list_numbers__m,
  'list-ticks--s.svg': list_ticks__s,
  'list-tree--m.svg': list_tree__m,
  'list-tree--s.svg': list_tree__s,
  'loupe--m.svg': loupe__m,
  'loupe--s.svg': loupe__s,
  'male--s.svg': male__s,
  'map-pin--s.svg': map_pin__s,
  'medal--s.svg': medal__s,
  'message-received.svg': message_received,
  'microphone--m.svg': microphone__m,
  'microphone--s.svg': microphone__s,
  'minus--s.svg': minus__s,
  'moon--lg.svg': moon__lg,
  'moon--m.svg': moon__m,
  'moon--s.svg': moon__s,
  'moon--xs.svg': moon__xs,
  'news.svg': news,
  'note--m.svg': note__m,
  'note--s.svg': note__s,
  'note--xs.svg': note__xs,
  'note-plus--m.svg': note_plus__m,
  'note-plus--s.svg': note_plus__s,
  'notepad--lg.svg': notepad__lg,
  'notepad--m.svg': notepad__m,
  'open-arrow--m.svg': open_arrow__m,
  'open-arrow--s.svg': open_arrow__s,
  'organisation--m.svg': organisation__m,
  'organisation--s.svg': organisation__s,
  'padlock--m.svg': padlock__m,
  'padlock--s.svg': padlock__s,
  'padlock-open--s.svg': padlock_open__s,
  'palette--m.svg': palette__m,
  'palette--s.svg': palette__s,
  'paper--m.svg': paper__m,
  'paper--s.svg': paper__s,
  'paper-pen--m.svg': paper_pen__m,
  'paper-plane--m.svg': paper_plane__m,
  'paper-plane--s.svg': paper_plane__s,
  'paperclip--m.svg': paperclip__m,
  'paperclip--s.svg': paperclip__s,
  'pause--lg.svg': pause__lg,
  'pause--m.svg': pause__m,
  'pause--s.svg': pause__s,
  'pen--m.svg': pen__m,
  'pen--s.svg': pen__s,
  'pen-clock--s.svg': pen_clock__s,
  'pencil--m.svg': pencil__m,
  'pencil.svg': pencil,
  'phone-mobile--m.svg': phone_mobile__m,
  'phone-mobile--s.svg': phone_mobile__s,
  'pin--m.svg': pin__m,
  'pin--s.svg': pin__s,
  'pin-line--m.svg': pin_line__m,
  'pin-line--s.svg': pin_line__s,
  'pin-place--m.svg': pin_place__m,
  'pin-place--s.svg': pin_place__s,
  'play--lg.svg': play__lg,
  'play--m.svg': play__m,
  'play--s.svg': play__s,
  'plug--m.svg': plug__m,
  'plug--s.svg': plug__s,
  'plus--m.svg': plus__m,
  'plus--s.svg': plus__s,
  'podium--m.svg': podium__m,
  'podium--s.svg': podium__s,
  'polypoint.svg': polypoint,
  'pyramid--m.svg': pyramid__m,
  'pyramid-dot--m.svg': pyramid_dot__m,
  'pyramid-dot-full--m.svg': pyramid_dot_full__m,
  'pyramid-full--m.svg': pyramid_full__m,
  'quiz-media.svg': quiz_media,
  'quiz-multiple-choice.svg': quiz_multiple_choice,
  'quiz-single-choice.svg': quiz_single_choice,
  'replay--m.svg': replay__m,
  'replay-30--m.svg': replay_30__m,
  'replay-30--s.svg': replay_30__s,
  'scroll--m.svg': scroll__m,
  'scroll--s.svg': scroll__s,
  'separator--s.svg': separator__s,
  'share--m.svg': share__m,
  'share--s.svg': share__s,
  'shield-tick--m.svg': shield_tick__m,
  'shield-tick--s.svg': shield_tick__s,
  'sign-female--m.svg': sign_female__m,
  'sign-female--s.svg': sign_female__s,
  'sign-male--m.svg': sign_male__m,
  'sign-male--s.svg': sign_male__s,
  'sliders--m.svg': sliders__m,
  'sliders--s.svg': sliders__s,
  'smile-plus--m.svg': smile_plus__m,
  'smile-plus--s.svg': smile_plus__s,
  'sort-lines--m.svg': sort_lines__m,
  'speaker--m.svg': speaker__m,
  'speaker--s.svg': speaker__s,
  'speech--m.svg': speech__m,
  'speech--s.svg': speech__s,
  'spinner.svg': spinner,
  'square--m.svg': square__m,
  'square-line--s.svg': square_line__s,
  'square-open-arrow-top-left--m.svg': square_open_arrow_top_left__m,
  'square-open-arrow-top-left--s.svg': square_open_arrow_top_left__s,
  'square-pen--m.svg': square_pen__m,
  'square-pen--s.svg': square_pen__s,
  'square-tick--m.svg': square_tick__m,
  'squares--m.svg': squares__m,
  'squares--s.svg': squares__s,
  'star--m.svg': star__m,
  'star--s.svg': star__s,
  'star-full--m.svg': star_full__m,
  'star-full--s.svg': star_full__s,
  'star_bronze.svg': star_bronze,
  'star_gold.svg': star_gold,
  'star_silver.svg': star_silver,
  'stopwatch--lg.svg': stopwatch__lg,
  'stopwatch--m.svg': stopwatch__m,
  'stopwatch--s.svg': stopwatch__s,
  'stopwatch-line--s.svg': stopwatch_line__s,
  'thumb-full--s.svg': thumb_full__s,
  'thumbs-down--m.svg': thumbs_down__m,
  'thumbs-down--s.svg': thumbs_down__s,
  'thumbs-down-full--m.svg': thumbs_down_full__m,
  'thumbs-down-full--s.svg': thumbs_down_full__s,
  'thumbs-up--m.svg': thumbs_up__m,
  'thumbs-up--s.svg': thumbs_up__s,
  'thumbs-up-full--m.svg': thumbs_up_full__m,
  'thumbs-up-full--s.svg': thumbs_up_full__s,
  'thumbs-up-solid--m.svg': thumbs_up_solid__m,
  'thumbs-up-solid--s.svg': thumbs_up_solid__s,
  'tick--lg.svg': tick__lg,
  'tick--m.svg': tick__m,
  'tick--s.svg': tick__s,
  'tick.svg': tick,
  'tray-arrow-down--m.svg': tray_arrow_down__m,
  'tray-arrow-down--s.svg': tray_arrow_down__s,
  'tray-arrow-up--lg.svg': tray_arrow_up__lg,
  'tray-arrow-up--m.svg': tray_arrow_up__m,
  'tree.svg': tree,
  'triangle--m.svg': triangle__m,
  'triangle--s.svg': triangle__s,
  'triangle--xs.svg': triangle__xs,
  'triangle-full--m.svg': triangle_full__m,
  'triangle-full--s.svg': triangle_full__s,
  'user--m.svg': user__m,
  'user--s.svg': user__s,
  'user-gear--m.svg': user_gear__m,
  'user-gear--s.svg': user_gear__s,
  'user-plus--m.svg': user_plus__m,
  'user-plus--s.svg': user_plus__s,
  'user-shield--m.svg': user_shield__m,
  'user-shield--s.svg': user_shield__s,
  'user-tick--m.svg': user_tick__m,
  'user-tick--s.svg': user_tick__s,
  'virtual-meet--m.svg': virtual_meet__m,
  'virtual-meet--s.svg': virtual_meet__s,
  'virtual-meet-dot--m.svg': virtual_meet_dot__m,
  'virtual-meet-dot-full--m.svg': virtual_meet_dot_full__m,
  'virtual-meet-full--m.svg': virtual_meet_full__m,
  'wifi--s.svg': wifi__s,
  'wifi-line--s.svg': wifi_line__s,
  'x.svg': x,
};
