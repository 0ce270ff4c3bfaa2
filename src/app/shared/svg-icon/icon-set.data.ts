// Written by tools/icons.js.
import i0 from '../../../assets/icons/add.svg' with { loader: 'text' };
import i1 from '../../../assets/icons/arrow-down--m.svg' with { loader: 'text' };
import i2 from '../../../assets/icons/arrow-down--s.svg' with { loader: 'text' };
import i3 from '../../../assets/icons/arrow-down--xs.svg' with { loader: 'text' };
import i4 from '../../../assets/icons/arrow-down.svg' with { loader: 'text' };
import i5 from '../../../assets/icons/arrow-forward--m.svg' with { loader: 'text' };
import i6 from '../../../assets/icons/arrow-forward--s.svg' with { loader: 'text' };
import i7 from '../../../assets/icons/arrow-left--m.svg' with { loader: 'text' };
import i8 from '../../../assets/icons/arrow-left--s.svg' with { loader: 'text' };
import i9 from '../../../assets/icons/arrow-reply--m.svg' with { loader: 'text' };
import i10 from '../../../assets/icons/arrow-reply--s.svg' with { loader: 'text' };
import i11 from '../../../assets/icons/arrow-right--m.svg' with { loader: 'text' };
import i12 from '../../../assets/icons/arrow-right--s.svg' with { loader: 'text' };
import i13 from '../../../assets/icons/arrow-turn-left--m.svg' with { loader: 'text' };
import i14 from '../../../assets/icons/arrow-turn-left--s.svg' with { loader: 'text' };
import i15 from '../../../assets/icons/arrow-up--m.svg' with { loader: 'text' };
import i16 from '../../../assets/icons/arrow-up--s.svg' with { loader: 'text' };
import i17 from '../../../assets/icons/arrow-up--xs.svg' with { loader: 'text' };
import i18 from '../../../assets/icons/arrow-up.svg' with { loader: 'text' };
import i19 from '../../../assets/icons/arrows-circle--m.svg' with { loader: 'text' };
import i20 from '../../../assets/icons/arrows-circle--s.svg' with { loader: 'text' };
import i21 from '../../../assets/icons/arrows-in--m.svg' with { loader: 'text' };
import i22 from '../../../assets/icons/arrows-in--s.svg' with { loader: 'text' };
import i23 from '../../../assets/icons/arrows-left-right--m.svg' with { loader: 'text' };
import i24 from '../../../assets/icons/arrows-left-right--s.svg' with { loader: 'text' };
import i25 from '../../../assets/icons/arrows-out--m.svg' with { loader: 'text' };
import i26 from '../../../assets/icons/arrows-out--s.svg' with { loader: 'text' };
import i27 from '../../../assets/icons/arrows-repeat--lg.svg' with { loader: 'text' };
import i28 from '../../../assets/icons/arrows-repeat--s.svg' with { loader: 'text' };
import i29 from '../../../assets/icons/arrows-up-down--m.svg' with { loader: 'text' };
import i30 from '../../../assets/icons/arrows-up-down--s.svg' with { loader: 'text' };
import i31 from '../../../assets/icons/at--m.svg' with { loader: 'text' };
import i32 from '../../../assets/icons/at--s.svg' with { loader: 'text' };
import i33 from '../../../assets/icons/avatar--m.svg' with { loader: 'text' };
import i34 from '../../../assets/icons/avatar-dot--m.svg' with { loader: 'text' };
import i35 from '../../../assets/icons/avatar-dot-full--m.svg' with { loader: 'text' };
import i36 from '../../../assets/icons/avatar-full--m.svg' with { loader: 'text' };
import i37 from '../../../assets/icons/badge--m.svg' with { loader: 'text' };
import i38 from '../../../assets/icons/badge--s.svg' with { loader: 'text' };
import i39 from '../../../assets/icons/badge-bronze--m.svg' with { loader: 'text' };
import i40 from '../../../assets/icons/badge-gold--m.svg' with { loader: 'text' };
import i41 from '../../../assets/icons/badge-silver--m.svg' with { loader: 'text' };
import i42 from '../../../assets/icons/ballot--s.svg' with { loader: 'text' };
import i43 from '../../../assets/icons/ballot-full--s.svg' with { loader: 'text' };
import i44 from '../../../assets/icons/ban--m.svg' with { loader: 'text' };
import i45 from '../../../assets/icons/ban--s.svg' with { loader: 'text' };
import i46 from '../../../assets/icons/bell--m.svg' with { loader: 'text' };
import i47 from '../../../assets/icons/bell--s.svg' with { loader: 'text' };
import i48 from '../../../assets/icons/bell-dot--m.svg' with { loader: 'text' };
import i49 from '../../../assets/icons/bell-full--m.svg' with { loader: 'text' };
import i50 from '../../../assets/icons/bell-full--s.svg' with { loader: 'text' };
import i51 from '../../../assets/icons/bell-line--m.svg' with { loader: 'text' };
import i52 from '../../../assets/icons/bell-line--s.svg' with { loader: 'text' };
import i53 from '../../../assets/icons/bell-ring--m.svg' with { loader: 'text' };
import i54 from '../../../assets/icons/bin--m.svg' with { loader: 'text' };
import i55 from '../../../assets/icons/bin--s.svg' with { loader: 'text' };
import i56 from '../../../assets/icons/book-arrow-up--m.svg' with { loader: 'text' };
import i57 from '../../../assets/icons/book-arrow-up--s.svg' with { loader: 'text' };
import i58 from '../../../assets/icons/book-lines--m.svg' with { loader: 'text' };
import i59 from '../../../assets/icons/book-lines--s.svg' with { loader: 'text' };
import i60 from '../../../assets/icons/bookmark--m.svg' with { loader: 'text' };
import i61 from '../../../assets/icons/bookmark--s.svg' with { loader: 'text' };
import i62 from '../../../assets/icons/bookmark-cross--m.svg' with { loader: 'text' };
import i63 from '../../../assets/icons/bookmark-cross--s.svg' with { loader: 'text' };
import i64 from '../../../assets/icons/bookmark-full--s.svg' with { loader: 'text' };
import i65 from '../../../assets/icons/bookmark-full--xs.svg' with { loader: 'text' };
import i66 from '../../../assets/icons/books--m.svg' with { loader: 'text' };
import i67 from '../../../assets/icons/books--s.svg' with { loader: 'text' };
import i68 from '../../../assets/icons/box-arrow-up--m.svg' with { loader: 'text' };
import i69 from '../../../assets/icons/box-arrow-up--s.svg' with { loader: 'text' };
import i70 from '../../../assets/icons/broadcast--s.svg' with { loader: 'text' };
import i71 from '../../../assets/icons/building--m.svg' with { loader: 'text' };
import i72 from '../../../assets/icons/building--s.svg' with { loader: 'text' };
import i73 from '../../../assets/icons/bulb-full--m.svg' with { loader: 'text' };
import i74 from '../../../assets/icons/bulb-full--s.svg' with { loader: 'text' };
import i75 from '../../../assets/icons/cake--m.svg' with { loader: 'text' };
import i76 from '../../../assets/icons/cake--s.svg' with { loader: 'text' };
import i77 from '../../../assets/icons/calendar--m.svg' with { loader: 'text' };
import i78 from '../../../assets/icons/calendar--s.svg' with { loader: 'text' };
import i79 from '../../../assets/icons/calendar-clock--m.svg' with { loader: 'text' };
import i80 from '../../../assets/icons/calendar-clock--s.svg' with { loader: 'text' };
import i81 from '../../../assets/icons/calendar-cross--m.svg' with { loader: 'text' };
import i82 from '../../../assets/icons/calendar-cross--s.svg' with { loader: 'text' };
import i83 from '../../../assets/icons/call--m.svg' with { loader: 'text' };
import i84 from '../../../assets/icons/call--s.svg' with { loader: 'text' };
import i85 from '../../../assets/icons/cards--m.svg' with { loader: 'text' };
import i86 from '../../../assets/icons/cards--s.svg' with { loader: 'text' };
import i87 from '../../../assets/icons/cards-dot--m.svg' with { loader: 'text' };
import i88 from '../../../assets/icons/cards-dot-full--m.svg' with { loader: 'text' };
import i89 from '../../../assets/icons/cards-full--m.svg' with { loader: 'text' };
import i90 from '../../../assets/icons/chain--m.svg' with { loader: 'text' };
import i91 from '../../../assets/icons/chain--s.svg' with { loader: 'text' };
import i92 from '../../../assets/icons/chain-line--m.svg' with { loader: 'text' };
import i93 from '../../../assets/icons/chain-line--s.svg' with { loader: 'text' };
import i94 from '../../../assets/icons/chart--m.svg' with { loader: 'text' };
import i95 from '../../../assets/icons/chart--s.svg' with { loader: 'text' };
import i96 from '../../../assets/icons/chart-dot--m.svg' with { loader: 'text' };
import i97 from '../../../assets/icons/chart-dot-full--m.svg' with { loader: 'text' };
import i98 from '../../../assets/icons/chart-full--m.svg' with { loader: 'text' };
import i99 from '../../../assets/icons/chat-bubble--m.svg' with { loader: 'text' };
import i100 from '../../../assets/icons/chat-bubble--s.svg' with { loader: 'text' };
import i101 from '../../../assets/icons/chat-bubble-dot--m.svg' with { loader: 'text' };
import i102 from '../../../assets/icons/chat-bubble-dot-full--m.svg' with { loader: 'text' };
import i103 from '../../../assets/icons/chat-bubble-full--m.svg' with { loader: 'text' };
import i104 from '../../../assets/icons/chat-bubble-lines--m.svg' with { loader: 'text' };
import i105 from '../../../assets/icons/chat-bubble-lines--s.svg' with { loader: 'text' };
import i106 from '../../../assets/icons/chat-heart--m.svg' with { loader: 'text' };
import i107 from '../../../assets/icons/chat-heart--s.svg' with { loader: 'text' };
import i108 from '../../../assets/icons/chevron-down--m.svg' with { loader: 'text' };
import i109 from '../../../assets/icons/chevron-down--s.svg' with { loader: 'text' };
import i110 from '../../../assets/icons/chevron-down--xs.svg' with { loader: 'text' };
import i111 from '../../../assets/icons/chevron-down.svg' with { loader: 'text' };
import i112 from '../../../assets/icons/chevron-left--m.svg' with { loader: 'text' };
import i113 from '../../../assets/icons/chevron-left--s.svg' with { loader: 'text' };
import i114 from '../../../assets/icons/chevron-right--m.svg' with { loader: 'text' };
import i115 from '../../../assets/icons/chevron-right--s.svg' with { loader: 'text' };
import i116 from '../../../assets/icons/chevron-up--m.svg' with { loader: 'text' };
import i117 from '../../../assets/icons/chevron-up--s.svg' with { loader: 'text' };
import i118 from '../../../assets/icons/circle--s.svg' with { loader: 'text' };
import i119 from '../../../assets/icons/circle-check-success--m.svg' with { loader: 'text' };
import i120 from '../../../assets/icons/circle-check-success--s.svg' with { loader: 'text' };
import i121 from '../../../assets/icons/circle-cross--lg.svg' with { loader: 'text' };
import i122 from '../../../assets/icons/circle-cross--m.svg' with { loader: 'text' };
import i123 from '../../../assets/icons/circle-cross--s.svg' with { loader: 'text' };
import i124 from '../../../assets/icons/circle-cross-error--m.svg' with { loader: 'text' };
import i125 from '../../../assets/icons/circle-cross-error--s.svg' with { loader: 'text' };
import i126 from '../../../assets/icons/circle-exclamation--m.svg' with { loader: 'text' };
import i127 from '../../../assets/icons/circle-exclamation--s.svg' with { loader: 'text' };
import i128 from '../../../assets/icons/circle-i--m.svg' with { loader: 'text' };
import i129 from '../../../assets/icons/circle-i--s.svg' with { loader: 'text' };
import i130 from '../../../assets/icons/circle-i--xs.svg' with { loader: 'text' };
import i131 from '../../../assets/icons/circle-minus--s.svg' with { loader: 'text' };
import i132 from '../../../assets/icons/circle-play--s.svg' with { loader: 'text' };
import i133 from '../../../assets/icons/circle-point--m.svg' with { loader: 'text' };
import i134 from '../../../assets/icons/circle-tick--lg.svg' with { loader: 'text' };
import i135 from '../../../assets/icons/circle-tick--m.svg' with { loader: 'text' };
import i136 from '../../../assets/icons/circle-tick--s.svg' with { loader: 'text' };
import i137 from '../../../assets/icons/circle-tick-full--s.svg' with { loader: 'text' };
import i138 from '../../../assets/icons/clipboard-list--m.svg' with { loader: 'text' };
import i139 from '../../../assets/icons/clipboard-list--s.svg' with { loader: 'text' };
import i140 from '../../../assets/icons/clipboard-tick--s.svg' with { loader: 'text' };
import i141 from '../../../assets/icons/clock--m.svg' with { loader: 'text' };
import i142 from '../../../assets/icons/clock--s.svg' with { loader: 'text' };
import i143 from '../../../assets/icons/clock.svg' with { loader: 'text' };
import i144 from '../../../assets/icons/close--m.svg' with { loader: 'text' };
import i145 from '../../../assets/icons/close--s.svg' with { loader: 'text' };
import i146 from '../../../assets/icons/close--tiny.svg' with { loader: 'text' };
import i147 from '../../../assets/icons/columns--s.svg' with { loader: 'text' };
import i148 from '../../../assets/icons/comment--m.svg' with { loader: 'text' };
import i149 from '../../../assets/icons/comment--s.svg' with { loader: 'text' };
import i150 from '../../../assets/icons/compass--m.svg' with { loader: 'text' };
import i151 from '../../../assets/icons/compass--s.svg' with { loader: 'text' };
import i152 from '../../../assets/icons/contact-book--m.svg' with { loader: 'text' };
import i153 from '../../../assets/icons/contact-book--s.svg' with { loader: 'text' };
import i154 from '../../../assets/icons/cross--xs.svg' with { loader: 'text' };
import i155 from '../../../assets/icons/document-doc.svg' with { loader: 'text' };
import i156 from '../../../assets/icons/document-pdf.svg' with { loader: 'text' };
import i157 from '../../../assets/icons/document-ppt.svg' with { loader: 'text' };
import i158 from '../../../assets/icons/document-xls.svg' with { loader: 'text' };
import i159 from '../../../assets/icons/door-arrow--m.svg' with { loader: 'text' };
import i160 from '../../../assets/icons/door-arrow--s.svg' with { loader: 'text' };
import i161 from '../../../assets/icons/dot-square-cursor--lg.svg' with { loader: 'text' };
import i162 from '../../../assets/icons/dot.svg' with { loader: 'text' };
import i163 from '../../../assets/icons/dots--m.svg' with { loader: 'text' };
import i164 from '../../../assets/icons/dots--s.svg' with { loader: 'text' };
import i165 from '../../../assets/icons/dots-column--m.svg' with { loader: 'text' };
import i166 from '../../../assets/icons/double-tick--m.svg' with { loader: 'text' };
import i167 from '../../../assets/icons/double-tick--s.svg' with { loader: 'text' };
import i168 from '../../../assets/icons/education-dot-hat--m.svg' with { loader: 'text' };
import i169 from '../../../assets/icons/education-hat--m.svg' with { loader: 'text' };
import i170 from '../../../assets/icons/education-hat--s.svg' with { loader: 'text' };
import i171 from '../../../assets/icons/education-hat-dot--m.svg' with { loader: 'text' };
import i172 from '../../../assets/icons/education-hat-dot-full--m.svg' with { loader: 'text' };
import i173 from '../../../assets/icons/education-hat-full--m.svg' with { loader: 'text' };
import i174 from '../../../assets/icons/envelope--m.svg' with { loader: 'text' };
import i175 from '../../../assets/icons/envelope--s.svg' with { loader: 'text' };
import i176 from '../../../assets/icons/error.svg' with { loader: 'text' };
import i177 from '../../../assets/icons/eye--m.svg' with { loader: 'text' };
import i178 from '../../../assets/icons/eye--s.svg' with { loader: 'text' };
import i179 from '../../../assets/icons/eye-full--m.svg' with { loader: 'text' };
import i180 from '../../../assets/icons/eye-line--m.svg' with { loader: 'text' };
import i181 from '../../../assets/icons/eye-line--s.svg' with { loader: 'text' };
import i182 from '../../../assets/icons/eye.svg' with { loader: 'text' };
import i183 from '../../../assets/icons/female--s.svg' with { loader: 'text' };
import i184 from '../../../assets/icons/file-padlock--m.svg' with { loader: 'text' };
import i185 from '../../../assets/icons/film--lg.svg' with { loader: 'text' };
import i186 from '../../../assets/icons/film--m.svg' with { loader: 'text' };
import i187 from '../../../assets/icons/film--s.svg' with { loader: 'text' };
import i188 from '../../../assets/icons/folder-arrow-down.svg' with { loader: 'text' };
import i189 from '../../../assets/icons/folder-plane.svg' with { loader: 'text' };
import i190 from '../../../assets/icons/forward-30--m.svg' with { loader: 'text' };
import i191 from '../../../assets/icons/forward-30--s.svg' with { loader: 'text' };
import i192 from '../../../assets/icons/frame-eye--m.svg' with { loader: 'text' };
import i193 from '../../../assets/icons/frame-eye--s.svg' with { loader: 'text' };
import i194 from '../../../assets/icons/funnel--m.svg' with { loader: 'text' };
import i195 from '../../../assets/icons/funnel--s.svg' with { loader: 'text' };
import i196 from '../../../assets/icons/gauge--m.svg' with { loader: 'text' };
import i197 from '../../../assets/icons/gear-full--m.svg' with { loader: 'text' };
import i198 from '../../../assets/icons/gear-wheel--m.svg' with { loader: 'text' };
import i199 from '../../../assets/icons/gear-wheel--s.svg' with { loader: 'text' };
import i200 from '../../../assets/icons/gear-wheel-dot--m.svg' with { loader: 'text' };
import i201 from '../../../assets/icons/gear-wheel-dot-full--m.svg' with { loader: 'text' };
import i202 from '../../../assets/icons/gear-wheel-full--m.svg' with { loader: 'text' };
import i203 from '../../../assets/icons/globe--m.svg' with { loader: 'text' };
import i204 from '../../../assets/icons/globe--s.svg' with { loader: 'text' };
import i205 from '../../../assets/icons/globe-line--s.svg' with { loader: 'text' };
import i206 from '../../../assets/icons/group--m.svg' with { loader: 'text' };
import i207 from '../../../assets/icons/group--s.svg' with { loader: 'text' };
import i208 from '../../../assets/icons/hash--m.svg' with { loader: 'text' };
import i209 from '../../../assets/icons/hash--s.svg' with { loader: 'text' };
import i210 from '../../../assets/icons/hash-dot--m.svg' with { loader: 'text' };
import i211 from '../../../assets/icons/hash-dot-full--m.svg' with { loader: 'text' };
import i212 from '../../../assets/icons/hash-full--m.svg' with { loader: 'text' };
import i213 from '../../../assets/icons/highlighter--m.svg' with { loader: 'text' };
import i214 from '../../../assets/icons/highlighter--s.svg' with { loader: 'text' };
import i215 from '../../../assets/icons/hourglass--m.svg' with { loader: 'text' };
import i216 from '../../../assets/icons/hourglass--s.svg' with { loader: 'text' };
import i217 from '../../../assets/icons/ic-caron.svg' with { loader: 'text' };
import i218 from '../../../assets/icons/ic-check.svg' with { loader: 'text' };
import i219 from '../../../assets/icons/ic-muted-small.svg' with { loader: 'text' };
import i220 from '../../../assets/icons/ic-pause.svg' with { loader: 'text' };
import i221 from '../../../assets/icons/ic-play-with-circle.svg' with { loader: 'text' };
import i222 from '../../../assets/icons/ic-play.svg' with { loader: 'text' };
import i223 from '../../../assets/icons/ic-score-bronze.svg' with { loader: 'text' };
import i224 from '../../../assets/icons/ic-score-gold.svg' with { loader: 'text' };
import i225 from '../../../assets/icons/ic-score-silver.svg' with { loader: 'text' };
import i226 from '../../../assets/icons/ic-trash.svg' with { loader: 'text' };
import i227 from '../../../assets/icons/ic-user.svg' with { loader: 'text' };
import i228 from '../../../assets/icons/ic_chat.svg' with { loader: 'text' };
import i229 from '../../../assets/icons/ic_download.svg' with { loader: 'text' };
import i230 from '../../../assets/icons/ic_learn_gamecat.svg' with { loader: 'text' };
import i231 from '../../../assets/icons/ic_newsfeed.svg' with { loader: 'text' };
import i232 from '../../../assets/icons/ic_next_previous.svg' with { loader: 'text' };
import i233 from '../../../assets/icons/ic_video.svg' with { loader: 'text' };
import i234 from '../../../assets/icons/image--lg.svg' with { loader: 'text' };
import i235 from '../../../assets/icons/image--m.svg' with { loader: 'text' };
import i236 from '../../../assets/icons/image--s.svg' with { loader: 'text' };
import i237 from '../../../assets/icons/image-arrow-down--s.svg' with { loader: 'text' };
import i238 from '../../../assets/icons/key--m.svg' with { loader: 'text' };
import i239 from '../../../assets/icons/key--s.svg' with { loader: 'text' };
import i240 from '../../../assets/icons/layers--s.svg' with { loader: 'text' };
import i241 from '../../../assets/icons/leave--s.svg' with { loader: 'text' };
import i242 from '../../../assets/icons/letter-bold--m.svg' with { loader: 'text' };
import i243 from '../../../assets/icons/letter-italic--m.svg' with { loader: 'text' };
import i244 from '../../../assets/icons/letter-underline--m.svg' with { loader: 'text' };
import i245 from '../../../assets/icons/link--m.svg' with { loader: 'text' };
import i246 from '../../../assets/icons/link--s.svg' with { loader: 'text' };
import i247 from '../../../assets/icons/list-cards--s.svg' with { loader: 'text' };
import i248 from '../../../assets/icons/list-dots--m.svg' with { loader: 'text' };
import i249 from '../../../assets/icons/list-numbers--m.svg' with { loader: 'text' };
import i250 from '../../../assets/icons/list-ticks--s.svg' with { loader: 'text' };
import i251 from '../../../assets/icons/list-tree--m.svg' with { loader: 'text' };
import i252 from '../../../assets/icons/list-tree--s.svg' with { loader: 'text' };
import i253 from '../../../assets/icons/loupe--m.svg' with { loader: 'text' };
import i254 from '../../../assets/icons/loupe--s.svg' with { loader: 'text' };
import i255 from '../../../assets/icons/male--s.svg' with { loader: 'text' };
import i256 from '../../../assets/icons/map-pin--s.svg' with { loader: 'text' };
import i257 from '../../../assets/icons/medal--s.svg' with { loader: 'text' };
import i258 from '../../../assets/icons/message-received.svg' with { loader: 'text' };
import i259 from '../../../assets/icons/microphone--m.svg' with { loader: 'text' };
import i260 from '../../../assets/icons/microphone--s.svg' with { loader: 'text' };
import i261 from '../../../assets/icons/news.svg' with { loader: 'text' };
import i262 from '../../../assets/icons/note--m.svg' with { loader: 'text' };
import i263 from '../../../assets/icons/note--s.svg' with { loader: 'text' };
import i264 from '../../../assets/icons/note--xs.svg' with { loader: 'text' };
import i265 from '../../../assets/icons/note-plus--m.svg' with { loader: 'text' };
import i266 from '../../../assets/icons/note-plus--s.svg' with { loader: 'text' };
import i267 from '../../../assets/icons/notepad--lg.svg' with { loader: 'text' };
import i268 from '../../../assets/icons/notepad--m.svg' with { loader: 'text' };
import i269 from '../../../assets/icons/open-arrow--m.svg' with { loader: 'text' };
import i270 from '../../../assets/icons/open-arrow--s.svg' with { loader: 'text' };
import i271 from '../../../assets/icons/organisation--m.svg' with { loader: 'text' };
import i272 from '../../../assets/icons/organisation--s.svg' with { loader: 'text' };
import i273 from '../../../assets/icons/padlock--m.svg' with { loader: 'text' };
import i274 from '../../../assets/icons/padlock--s.svg' with { loader: 'text' };
import i275 from '../../../assets/icons/padlock-open--s.svg' with { loader: 'text' };
import i276 from '../../../assets/icons/palette--m.svg' with { loader: 'text' };
import i277 from '../../../assets/icons/palette--s.svg' with { loader: 'text' };
import i278 from '../../../assets/icons/paper--m.svg' with { loader: 'text' };
import i279 from '../../../assets/icons/paper--s.svg' with { loader: 'text' };
import i280 from '../../../assets/icons/paper-pen--m.svg' with { loader: 'text' };
import i281 from '../../../assets/icons/paper-plane--m.svg' with { loader: 'text' };
import i282 from '../../../assets/icons/paper-plane--s.svg' with { loader: 'text' };
import i283 from '../../../assets/icons/paperclip--m.svg' with { loader: 'text' };
import i284 from '../../../assets/icons/paperclip--s.svg' with { loader: 'text' };
import i285 from '../../../assets/icons/pause--lg.svg' with { loader: 'text' };
import i286 from '../../../assets/icons/pause--m.svg' with { loader: 'text' };
import i287 from '../../../assets/icons/pause--s.svg' with { loader: 'text' };
import i288 from '../../../assets/icons/pen--m.svg' with { loader: 'text' };
import i289 from '../../../assets/icons/pen--s.svg' with { loader: 'text' };
import i290 from '../../../assets/icons/pen-clock--s.svg' with { loader: 'text' };
import i291 from '../../../assets/icons/pencil--m.svg' with { loader: 'text' };
import i292 from '../../../assets/icons/pencil.svg' with { loader: 'text' };
import i293 from '../../../assets/icons/phone-mobile--m.svg' with { loader: 'text' };
import i294 from '../../../assets/icons/phone-mobile--s.svg' with { loader: 'text' };
import i295 from '../../../assets/icons/pin--m.svg' with { loader: 'text' };
import i296 from '../../../assets/icons/pin--s.svg' with { loader: 'text' };
import i297 from '../../../assets/icons/pin-line--m.svg' with { loader: 'text' };
import i298 from '../../../assets/icons/pin-line--s.svg' with { loader: 'text' };
import i299 from '../../../assets/icons/pin-place--m.svg' with { loader: 'text' };
import i300 from '../../../assets/icons/pin-place--s.svg' with { loader: 'text' };
import i301 from '../../../assets/icons/plane--lg.svg' with { loader: 'text' };
import i302 from '../../../assets/icons/plane--m.svg' with { loader: 'text' };
import i303 from '../../../assets/icons/plane--s.svg' with { loader: 'text' };
import i304 from '../../../assets/icons/plane--xs.svg' with { loader: 'text' };
import i305 from '../../../assets/icons/play--lg.svg' with { loader: 'text' };
import i306 from '../../../assets/icons/play--m.svg' with { loader: 'text' };
import i307 from '../../../assets/icons/play--s.svg' with { loader: 'text' };
import i308 from '../../../assets/icons/plug--m.svg' with { loader: 'text' };
import i309 from '../../../assets/icons/plug--s.svg' with { loader: 'text' };
import i310 from '../../../assets/icons/plus--m.svg' with { loader: 'text' };
import i311 from '../../../assets/icons/plus--s.svg' with { loader: 'text' };
import i312 from '../../../assets/icons/podium--m.svg' with { loader: 'text' };
import i313 from '../../../assets/icons/podium--s.svg' with { loader: 'text' };
import i314 from '../../../assets/icons/polypoint.svg' with { loader: 'text' };
import i315 from '../../../assets/icons/pyramid--m.svg' with { loader: 'text' };
import i316 from '../../../assets/icons/pyramid-dot--m.svg' with { loader: 'text' };
import i317 from '../../../assets/icons/pyramid-dot-full--m.svg' with { loader: 'text' };
import i318 from '../../../assets/icons/pyramid-full--m.svg' with { loader: 'text' };
import i319 from '../../../assets/icons/quiz-media.svg' with { loader: 'text' };
import i320 from '../../../assets/icons/quiz-multiple-choice.svg' with { loader: 'text' };
import i321 from '../../../assets/icons/quiz-single-choice.svg' with { loader: 'text' };
import i322 from '../../../assets/icons/replay--m.svg' with { loader: 'text' };
import i323 from '../../../assets/icons/replay-30--m.svg' with { loader: 'text' };
import i324 from '../../../assets/icons/replay-30--s.svg' with { loader: 'text' };
import i325 from '../../../assets/icons/scroll--m.svg' with { loader: 'text' };
import i326 from '../../../assets/icons/scroll--s.svg' with { loader: 'text' };
import i327 from '../../../assets/icons/separator--s.svg' with { loader: 'text' };
import i328 from '../../../assets/icons/share--m.svg' with { loader: 'text' };
import i329 from '../../../assets/icons/share--s.svg' with { loader: 'text' };
import i330 from '../../../assets/icons/shield-tick--m.svg' with { loader: 'text' };
import i331 from '../../../assets/icons/shield-tick--s.svg' with { loader: 'text' };
import i332 from '../../../assets/icons/sign-female--m.svg' with { loader: 'text' };
import i333 from '../../../assets/icons/sign-female--s.svg' with { loader: 'text' };
import i334 from '../../../assets/icons/sign-male--m.svg' with { loader: 'text' };
import i335 from '../../../assets/icons/sign-male--s.svg' with { loader: 'text' };
import i336 from '../../../assets/icons/sliders--m.svg' with { loader: 'text' };
import i337 from '../../../assets/icons/sliders--s.svg' with { loader: 'text' };
import i338 from '../../../assets/icons/smile-plus--m.svg' with { loader: 'text' };
import i339 from '../../../assets/icons/smile-plus--s.svg' with { loader: 'text' };
import i340 from '../../../assets/icons/sort-lines--m.svg' with { loader: 'text' };
import i341 from '../../../assets/icons/speaker--m.svg' with { loader: 'text' };
import i342 from '../../../assets/icons/speaker--s.svg' with { loader: 'text' };
import i343 from '../../../assets/icons/speech--m.svg' with { loader: 'text' };
import i344 from '../../../assets/icons/speech--s.svg' with { loader: 'text' };
import i345 from '../../../assets/icons/spinner.svg' with { loader: 'text' };
import i346 from '../../../assets/icons/square--m.svg' with { loader: 'text' };
import i347 from '../../../assets/icons/square-line--s.svg' with { loader: 'text' };
import i348 from '../../../assets/icons/square-open-arrow-top-left--m.svg' with { loader: 'text' };
import i349 from '../../../assets/icons/square-open-arrow-top-left--s.svg' with { loader: 'text' };
import i350 from '../../../assets/icons/square-pen--m.svg' with { loader: 'text' };
import i351 from '../../../assets/icons/square-pen--s.svg' with { loader: 'text' };
import i352 from '../../../assets/icons/square-tick--m.svg' with { loader: 'text' };
import i353 from '../../../assets/icons/squares--m.svg' with { loader: 'text' };
import i354 from '../../../assets/icons/squares--s.svg' with { loader: 'text' };
import i355 from '../../../assets/icons/star--m.svg' with { loader: 'text' };
import i356 from '../../../assets/icons/star--s.svg' with { loader: 'text' };
import i357 from '../../../assets/icons/star-full--m.svg' with { loader: 'text' };
import i358 from '../../../assets/icons/star-full--s.svg' with { loader: 'text' };
import i359 from '../../../assets/icons/star_bronze.svg' with { loader: 'text' };
import i360 from '../../../assets/icons/star_gold.svg' with { loader: 'text' };
import i361 from '../../../assets/icons/star_silver.svg' with { loader: 'text' };
import i362 from '../../../assets/icons/stopwatch--lg.svg' with { loader: 'text' };
import i363 from '../../../assets/icons/stopwatch--m.svg' with { loader: 'text' };
import i364 from '../../../assets/icons/stopwatch--s.svg' with { loader: 'text' };
import i365 from '../../../assets/icons/stopwatch-line--s.svg' with { loader: 'text' };
import i366 from '../../../assets/icons/thumb-full--s.svg' with { loader: 'text' };
import i367 from '../../../assets/icons/thumbs-down--m.svg' with { loader: 'text' };
import i368 from '../../../assets/icons/thumbs-down--s.svg' with { loader: 'text' };
import i369 from '../../../assets/icons/thumbs-down-full--m.svg' with { loader: 'text' };
import i370 from '../../../assets/icons/thumbs-down-full--s.svg' with { loader: 'text' };
import i371 from '../../../assets/icons/thumbs-up--m.svg' with { loader: 'text' };
import i372 from '../../../assets/icons/thumbs-up--s.svg' with { loader: 'text' };
import i373 from '../../../assets/icons/thumbs-up-full--m.svg' with { loader: 'text' };
import i374 from '../../../assets/icons/thumbs-up-full--s.svg' with { loader: 'text' };
import i375 from '../../../assets/icons/tick--lg.svg' with { loader: 'text' };
import i376 from '../../../assets/icons/tick--m.svg' with { loader: 'text' };
import i377 from '../../../assets/icons/tick--s.svg' with { loader: 'text' };
import i378 from '../../../assets/icons/tick.svg' with { loader: 'text' };
import i379 from '../../../assets/icons/tray-arrow-down--m.svg' with { loader: 'text' };
import i380 from '../../../assets/icons/tray-arrow-down--s.svg' with { loader: 'text' };
import i381 from '../../../assets/icons/tray-arrow-up--lg.svg' with { loader: 'text' };
import i382 from '../../../assets/icons/tray-arrow-up--m.svg' with { loader: 'text' };
import i383 from '../../../assets/icons/tree.svg' with { loader: 'text' };
import i384 from '../../../assets/icons/triangle--m.svg' with { loader: 'text' };
import i385 from '../../../assets/icons/triangle--s.svg' with { loader: 'text' };
import i386 from '../../../assets/icons/triangle--xs.svg' with { loader: 'text' };
import i387 from '../../../assets/icons/triangle-full--m.svg' with { loader: 'text' };
import i388 from '../../../assets/icons/triangle-full--s.svg' with { loader: 'text' };
import i389 from '../../../assets/icons/user--m.svg' with { loader: 'text' };
import i390 from '../../../assets/icons/user--s.svg' with { loader: 'text' };
import i391 from '../../../assets/icons/user-gear--m.svg' with { loader: 'text' };
import i392 from '../../../assets/icons/user-gear--s.svg' with { loader: 'text' };
import i393 from '../../../assets/icons/user-plus--m.svg' with { loader: 'text' };
import i394 from '../../../assets/icons/user-plus--s.svg' with { loader: 'text' };
import i395 from '../../../assets/icons/user-shield--m.svg' with { loader: 'text' };
import i396 from '../../../assets/icons/user-shield--s.svg' with { loader: 'text' };
import i397 from '../../../assets/icons/user-tick--m.svg' with { loader: 'text' };
import i398 from '../../../assets/icons/user-tick--s.svg' with { loader: 'text' };
import i399 from '../../../assets/icons/virtual-meet--m.svg' with { loader: 'text' };
import i400 from '../../../assets/icons/virtual-meet--s.svg' with { loader: 'text' };
import i401 from '../../../assets/icons/virtual-meet-dot--m.svg' with { loader: 'text' };
import i402 from '../../../assets/icons/virtual-meet-dot-full--m.svg' with { loader: 'text' };
import i403 from '../../../assets/icons/virtual-meet-full--m.svg' with { loader: 'text' };
import i404 from '../../../assets/icons/wifi--s.svg' with { loader: 'text' };
import i405 from '../../../assets/icons/wifi-line--s.svg' with { loader: 'text' };
import i406 from '../../../assets/icons/x.svg' with { loader: 'text' };

/** Changes with the drawings, so that browsers keep the files until then. */
export const ICON_SET_TAG = '14ee7509';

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

export const DRAWINGS = {
  'add.svg': i0,
  'arrow-down--m.svg': i1,
  'arrow-down--s.svg': i2,
  'arrow-down--xs.svg': i3,
  'arrow-down.svg': i4,
  'arrow-forward--m.svg': i5,
  'arrow-forward--s.svg': i6,
  'arrow-left--m.svg': i7,
  'arrow-left--s.svg': i8,
  'arrow-reply--m.svg': i9,
  'arrow-reply--s.svg': i10,
  'arrow-right--m.svg': i11,
  'arrow-right--s.svg': i12,
  'arrow-turn-left--m.svg': i13,
  'arrow-turn-left--s.svg': i14,
  'arrow-up--m.svg': i15,
  'arrow-up--s.svg': i16,
  'arrow-up--xs.svg': i17,
  'arrow-up.svg': i18,
  'arrows-circle--m.svg': i19,
  'arrows-circle--s.svg': i20,
  'arrows-in--m.svg': i21,
  'arrows-in--s.svg': i22,
  'arrows-left-right--m.svg': i23,
  'arrows-left-right--s.svg': i24,
  'arrows-out--m.svg': i25,
  'arrows-out--s.svg': i26,
  'arrows-repeat--lg.svg': i27,
  'arrows-repeat--s.svg': i28,
  'arrows-up-down--m.svg': i29,
  'arrows-up-down--s.svg': i30,
  'at--m.svg': i31,
  'at--s.svg': i32,
  'avatar--m.svg': i33,
  'avatar-dot--m.svg': i34,
  'avatar-dot-full--m.svg': i35,
  'avatar-full--m.svg': i36,
  'badge--m.svg': i37,
  'badge--s.svg': i38,
  'badge-bronze--m.svg': i39,
  'badge-gold--m.svg': i40,
  'badge-silver--m.svg': i41,
  'ballot--s.svg': i42,
  'ballot-full--s.svg': i43,
  'ban--m.svg': i44,
  'ban--s.svg': i45,
  'bell--m.svg': i46,
  'bell--s.svg': i47,
  'bell-dot--m.svg': i48,
  'bell-full--m.svg': i49,
  'bell-full--s.svg': i50,
  'bell-line--m.svg': i51,
  'bell-line--s.svg': i52,
  'bell-ring--m.svg': i53,
  'bin--m.svg': i54,
  'bin--s.svg': i55,
  'book-arrow-up--m.svg': i56,
  'book-arrow-up--s.svg': i57,
  'book-lines--m.svg': i58,
  'book-lines--s.svg': i59,
  'bookmark--m.svg': i60,
  'bookmark--s.svg': i61,
  'bookmark-cross--m.svg': i62,
  'bookmark-cross--s.svg': i63,
  'bookmark-full--s.svg': i64,
  'bookmark-full--xs.svg': i65,
  'books--m.svg': i66,
  'books--s.svg': i67,
  'box-arrow-up--m.svg': i68,
  'box-arrow-up--s.svg': i69,
  'broadcast--s.svg': i70,
  'building--m.svg': i71,
  'building--s.svg': i72,
  'bulb-full--m.svg': i73,
  'bulb-full--s.svg': i74,
  'cake--m.svg': i75,
  'cake--s.svg': i76,
  'calendar--m.svg': i77,
  'calendar--s.svg': i78,
  'calendar-clock--m.svg': i79,
  'calendar-clock--s.svg': i80,
  'calendar-cross--m.svg': i81,
  'calendar-cross--s.svg': i82,
  'call--m.svg': i83,
  'call--s.svg': i84,
  'cards--m.svg': i85,
  'cards--s.svg': i86,
  'cards-dot--m.svg': i87,
  'cards-dot-full--m.svg': i88,
  'cards-full--m.svg': i89,
  'chain--m.svg': i90,
  'chain--s.svg': i91,
  'chain-line--m.svg': i92,
  'chain-line--s.svg': i93,
  'chart--m.svg': i94,
  'chart--s.svg': i95,
  'chart-dot--m.svg': i96,
  'chart-dot-full--m.svg': i97,
  'chart-full--m.svg': i98,
  'chat-bubble--m.svg': i99,
  'chat-bubble--s.svg': i100,
  'chat-bubble-dot--m.svg': i101,
  'chat-bubble-dot-full--m.svg': i102,
  'chat-bubble-full--m.svg': i103,
  'chat-bubble-lines--m.svg': i104,
  'chat-bubble-lines--s.svg': i105,
  'chat-heart--m.svg': i106,
  'chat-heart--s.svg': i107,
  'chevron-down--m.svg': i108,
  'chevron-down--s.svg': i109,
  'chevron-down--xs.svg': i110,
  'chevron-down.svg': i111,
  'chevron-left--m.svg': i112,
  'chevron-left--s.svg': i113,
  'chevron-right--m.svg': i114,
  'chevron-right--s.svg': i115,
  'chevron-up--m.svg': i116,
  'chevron-up--s.svg': i117,
  'circle--s.svg': i118,
  'circle-check-success--m.svg': i119,
  'circle-check-success--s.svg': i120,
  'circle-cross--lg.svg': i121,
  'circle-cross--m.svg': i122,
  'circle-cross--s.svg': i123,
  'circle-cross-error--m.svg': i124,
  'circle-cross-error--s.svg': i125,
  'circle-exclamation--m.svg': i126,
  'circle-exclamation--s.svg': i127,
  'circle-i--m.svg': i128,
  'circle-i--s.svg': i129,
  'circle-i--xs.svg': i130,
  'circle-minus--s.svg': i131,
  'circle-play--s.svg': i132,
  'circle-point--m.svg': i133,
  'circle-tick--lg.svg': i134,
  'circle-tick--m.svg': i135,
  'circle-tick--s.svg': i136,
  'circle-tick-full--s.svg': i137,
  'clipboard-list--m.svg': i138,
  'clipboard-list--s.svg': i139,
  'clipboard-tick--s.svg': i140,
  'clock--m.svg': i141,
  'clock--s.svg': i142,
  'clock.svg': i143,
  'close--m.svg': i144,
  'close--s.svg': i145,
  'close--tiny.svg': i146,
  'columns--s.svg': i147,
  'comment--m.svg': i148,
  'comment--s.svg': i149,
  'compass--m.svg': i150,
  'compass--s.svg': i151,
  'contact-book--m.svg': i152,
  'contact-book--s.svg': i153,
  'cross--xs.svg': i154,
  'document-doc.svg': i155,
  'document-pdf.svg': i156,
  'document-ppt.svg': i157,
  'document-xls.svg': i158,
  'door-arrow--m.svg': i159,
  'door-arrow--s.svg': i160,
  'dot-square-cursor--lg.svg': i161,
  'dot.svg': i162,
  'dots--m.svg': i163,
  'dots--s.svg': i164,
  'dots-column--m.svg': i165,
  'double-tick--m.svg': i166,
  'double-tick--s.svg': i167,
  'education-dot-hat--m.svg': i168,
  'education-hat--m.svg': i169,
  'education-hat--s.svg': i170,
  'education-hat-dot--m.svg': i171,
  'education-hat-dot-full--m.svg': i172,
  'education-hat-full--m.svg': i173,
  'envelope--m.svg': i174,
  'envelope--s.svg': i175,
  'error.svg': i176,
  'eye--m.svg': i177,
  'eye--s.svg': i178,
  'eye-full--m.svg': i179,
  'eye-line--m.svg': i180,
  'eye-line--s.svg': i181,
  'eye.svg': i182,
  'female--s.svg': i183,
  'file-padlock--m.svg': i184,
  'film--lg.svg': i185,
  'film--m.svg': i186,
  'film--s.svg': i187,
  'folder-arrow-down.svg': i188,
  'folder-plane.svg': i189,
  'forward-30--m.svg': i190,
  'forward-30--s.svg': i191,
  'frame-eye--m.svg': i192,
  'frame-eye--s.svg': i193,
  'funnel--m.svg': i194,
  'funnel--s.svg': i195,
  'gauge--m.svg': i196,
  'gear-full--m.svg': i197,
  'gear-wheel--m.svg': i198,
  'gear-wheel--s.svg': i199,
  'gear-wheel-dot--m.svg': i200,
  'gear-wheel-dot-full--m.svg': i201,
  'gear-wheel-full--m.svg': i202,
  'globe--m.svg': i203,
  'globe--s.svg': i204,
  'globe-line--s.svg': i205,
  'group--m.svg': i206,
  'group--s.svg': i207,
  'hash--m.svg': i208,
  'hash--s.svg': i209,
  'hash-dot--m.svg': i210,
  'hash-dot-full--m.svg': i211,
  'hash-full--m.svg': i212,
  'highlighter--m.svg': i213,
  'highlighter--s.svg': i214,
  'hourglass--m.svg': i215,
  'hourglass--s.svg': i216,
  'ic-caron.svg': i217,
  'ic-check.svg': i218,
  'ic-muted-small.svg': i219,
  'ic-pause.svg': i220,
  'ic-play-with-circle.svg': i221,
  'ic-play.svg': i222,
  'ic-score-bronze.svg': i223,
  'ic-score-gold.svg': i224,
  'ic-score-silver.svg': i225,
  'ic-trash.svg': i226,
  'ic-user.svg': i227,
  'ic_chat.svg': i228,
  'ic_download.svg': i229,
  'ic_learn_gamecat.svg': i230,
  'ic_newsfeed.svg': i231,
  'ic_next_previous.svg': i232,
  'ic_video.svg': i233,
  'image--lg.svg': i234,
  'image--m.svg': i235,
  'image--s.svg': i236,
  'image-arrow-down--s.svg': i237,
  'key--m.svg': i238,
  'key--s.svg': i239,
  'layers--s.svg': i240,
  'leave--s.svg': i241,
  'letter-bold--m.svg': i242,
  'letter-italic--m.svg': i243,
  'letter-underline--m.svg': i244,
  'link--m.svg': i245,
  'link--s.svg': i246,
  'list-cards--s.svg': i247,
  'list-dots--m.svg': i248,
  'list-numbers--m.svg': i249,
  'list-ticks--s.svg': i250,
  'list-tree--m.svg': i251,
  'list-tree--s.svg': i252,
  'loupe--m.svg': i253,
  'loupe--s.svg': i254,
  'male--s.svg': i255,
  'map-pin--s.svg': i256,
  'medal--s.svg': i257,
  'message-received.svg': i258,
  'microphone--m.svg': i259,
  'microphone--s.svg': i260,
  'news.svg': i261,
  'note--m.svg': i262,
  'note--s.svg': i263,
  'note--xs.svg': i264,
  'note-plus--m.svg': i265,
  'note-plus--s.svg': i266,
  'notepad--lg.svg': i267,
  'notepad--m.svg': i268,
  'open-arrow--m.svg': i269,
  'open-arrow--s.svg': i270,
  'organisation--m.svg': i271,
  'organisation--s.svg': i272,
  'padlock--m.svg': i273,
  'padlock--s.svg': i274,
  'padlock-open--s.svg': i275,
  'palette--m.svg': i276,
  'palette--s.svg': i277,
  'paper--m.svg': i278,
  'paper--s.svg': i279,
  'paper-pen--m.svg': i280,
  'paper-plane--m.svg': i281,
  'paper-plane--s.svg': i282,
  'paperclip--m.svg': i283,
  'paperclip--s.svg': i284,
  'pause--lg.svg': i285,
  'pause--m.svg': i286,
  'pause--s.svg': i287,
  'pen--m.svg': i288,
  'pen--s.svg': i289,
  'pen-clock--s.svg': i290,
  'pencil--m.svg': i291,
  'pencil.svg': i292,
  'phone-mobile--m.svg': i293,
  'phone-mobile--s.svg': i294,
  'pin--m.svg': i295,
  'pin--s.svg': i296,
  'pin-line--m.svg': i297,
  'pin-line--s.svg': i298,
  'pin-place--m.svg': i299,
  'pin-place--s.svg': i300,
  'plane--lg.svg': i301,
  'plane--m.svg': i302,
  'plane--s.svg': i303,
  'plane--xs.svg': i304,
  'play--lg.svg': i305,
  'play--m.svg': i306,
  'play--s.svg': i307,
  'plug--m.svg': i308,
  'plug--s.svg': i309,
  'plus--m.svg': i310,
  'plus--s.svg': i311,
  'podium--m.svg': i312,
  'podium--s.svg': i313,
  'polypoint.svg': i314,
  'pyramid--m.svg': i315,
  'pyramid-dot--m.svg': i316,
  'pyramid-dot-full--m.svg': i317,
  'pyramid-full--m.svg': i318,
  'quiz-media.svg': i319,
  'quiz-multiple-choice.svg': i320,
  'quiz-single-choice.svg': i321,
  'replay--m.svg': i322,
  'replay-30--m.svg': i323,
  'replay-30--s.svg': i324,
  'scroll--m.svg': i325,
  'scroll--s.svg': i326,
  'separator--s.svg': i327,
  'share--m.svg': i328,
  'share--s.svg': i329,
  'shield-tick--m.svg': i330,
  'shield-tick--s.svg': i331,
  'sign-female--m.svg': i332,
  'sign-female--s.svg': i333,
  'sign-male--m.svg': i334,
  'sign-male--s.svg': i335,
  'sliders--m.svg': i336,
  'sliders--s.svg': i337,
  'smile-plus--m.svg': i338,
  'smile-plus--s.svg': i339,
  'sort-lines--m.svg': i340,
  'speaker--m.svg': i341,
  'speaker--s.svg': i342,
  'speech--m.svg': i343,
  'speech--s.svg': i344,
  'spinner.svg': i345,
  'square--m.svg': i346,
  'square-line--s.svg': i347,
  'square-open-arrow-top-left--m.svg': i348,
  'square-open-arrow-top-left--s.svg': i349,
  'square-pen--m.svg': i350,
  'square-pen--s.svg': i351,
  'square-tick--m.svg': i352,
  'squares--m.svg': i353,
  'squares--s.svg': i354,
  'star--m.svg': i355,
  'star--s.svg': i356,
  'star-full--m.svg': i357,
  'star-full--s.svg': i358,
  'star_bronze.svg': i359,
  'star_gold.svg': i360,
  'star_silver.svg': i361,
  'stopwatch--lg.svg': i362,
  'stopwatch--m.svg': i363,
  'stopwatch--s.svg': i364,
  'stopwatch-line--s.svg': i365,
  'thumb-full--s.svg': i366,
  'thumbs-down--m.svg': i367,
  'thumbs-down--s.svg': i368,
  'thumbs-down-full--m.svg': i369,
  'thumbs-down-full--s.svg': i370,
  'thumbs-up--m.svg': i371,
  'thumbs-up--s.svg': i372,
  'thumbs-up-full--m.svg': i373,
  'thumbs-up-full--s.svg': i374,
  'tick--lg.svg': i375,
  'tick--m.svg': i376,
  'tick--s.svg': i377,
  'tick.svg': i378,
  'tray-arrow-down--m.svg': i379,
  'tray-arrow-down--s.svg': i380,
  'tray-arrow-up--lg.svg': i381,
  'tray-arrow-up--m.svg': i382,
  'tree.svg': i383,
  'triangle--m.svg': i384,
  'triangle--s.svg': i385,
  'triangle--xs.svg': i386,
  'triangle-full--m.svg': i387,
  'triangle-full--s.svg': i388,
  'user--m.svg': i389,
  'user--s.svg': i390,
  'user-gear--m.svg': i391,
  'user-gear--s.svg': i392,
  'user-plus--m.svg': i393,
  'user-plus--s.svg': i394,
  'user-shield--m.svg': i395,
  'user-shield--s.svg': i396,
  'user-tick--m.svg': i397,
  'user-tick--s.svg': i398,
  'virtual-meet--m.svg': i399,
  'virtual-meet--s.svg': i400,
  'virtual-meet-dot--m.svg': i401,
  'virtual-meet-dot-full--m.svg': i402,
  'virtual-meet-full--m.svg': i403,
  'wifi--s.svg': i404,
  'wifi-line--s.svg': i405,
  'x.svg': i406,
};
