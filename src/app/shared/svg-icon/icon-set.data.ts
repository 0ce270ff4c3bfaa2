// Written by tools/icons.js.
import i0 from '../../../assets/icons/add.svg' with { loader: 'text' };
import i1 from '../../../assets/icons/arrow-again--m.svg' with { loader: 'text' };
import i2 from '../../../assets/icons/arrow-back--m.svg' with { loader: 'text' };
import i3 from '../../../assets/icons/arrow-down--m.svg' with { loader: 'text' };
import i4 from '../../../assets/icons/arrow-down--s.svg' with { loader: 'text' };
import i5 from '../../../assets/icons/arrow-down--xs.svg' with { loader: 'text' };
import i6 from '../../../assets/icons/arrow-down.svg' with { loader: 'text' };
import i7 from '../../../assets/icons/arrow-forward--m.svg' with { loader: 'text' };
import i8 from '../../../assets/icons/arrow-forward--s.svg' with { loader: 'text' };
import i9 from '../../../assets/icons/arrow-left--m.svg' with { loader: 'text' };
import i10 from '../../../assets/icons/arrow-left--s.svg' with { loader: 'text' };
import i11 from '../../../assets/icons/arrow-reply--m.svg' with { loader: 'text' };
import i12 from '../../../assets/icons/arrow-reply--s.svg' with { loader: 'text' };
import i13 from '../../../assets/icons/arrow-right--m.svg' with { loader: 'text' };
import i14 from '../../../assets/icons/arrow-right--s.svg' with { loader: 'text' };
import i15 from '../../../assets/icons/arrow-turn-left--m.svg' with { loader: 'text' };
import i16 from '../../../assets/icons/arrow-turn-left--s.svg' with { loader: 'text' };
import i17 from '../../../assets/icons/arrow-up--m.svg' with { loader: 'text' };
import i18 from '../../../assets/icons/arrow-up--s.svg' with { loader: 'text' };
import i19 from '../../../assets/icons/arrow-up--xs.svg' with { loader: 'text' };
import i20 from '../../../assets/icons/arrow-up.svg' with { loader: 'text' };
import i21 from '../../../assets/icons/arrows-circle--m.svg' with { loader: 'text' };
import i22 from '../../../assets/icons/arrows-circle--s.svg' with { loader: 'text' };
import i23 from '../../../assets/icons/arrows-in--m.svg' with { loader: 'text' };
import i24 from '../../../assets/icons/arrows-in--s.svg' with { loader: 'text' };
import i25 from '../../../assets/icons/arrows-left-right--m.svg' with { loader: 'text' };
import i26 from '../../../assets/icons/arrows-left-right--s.svg' with { loader: 'text' };
import i27 from '../../../assets/icons/arrows-out--m.svg' with { loader: 'text' };
import i28 from '../../../assets/icons/arrows-out--s.svg' with { loader: 'text' };
import i29 from '../../../assets/icons/arrows-repeat--lg.svg' with { loader: 'text' };
import i30 from '../../../assets/icons/arrows-repeat--s.svg' with { loader: 'text' };
import i31 from '../../../assets/icons/arrows-up-down--m.svg' with { loader: 'text' };
import i32 from '../../../assets/icons/arrows-up-down--s.svg' with { loader: 'text' };
import i33 from '../../../assets/icons/at--m.svg' with { loader: 'text' };
import i34 from '../../../assets/icons/at--s.svg' with { loader: 'text' };
import i35 from '../../../assets/icons/avatar--m.svg' with { loader: 'text' };
import i36 from '../../../assets/icons/avatar-dot--m.svg' with { loader: 'text' };
import i37 from '../../../assets/icons/avatar-dot-full--m.svg' with { loader: 'text' };
import i38 from '../../../assets/icons/avatar-full--m.svg' with { loader: 'text' };
import i39 from '../../../assets/icons/badge--m.svg' with { loader: 'text' };
import i40 from '../../../assets/icons/badge--s.svg' with { loader: 'text' };
import i41 from '../../../assets/icons/badge-bronze--m.svg' with { loader: 'text' };
import i42 from '../../../assets/icons/badge-gold--m.svg' with { loader: 'text' };
import i43 from '../../../assets/icons/badge-silver--m.svg' with { loader: 'text' };
import i44 from '../../../assets/icons/ballot--s.svg' with { loader: 'text' };
import i45 from '../../../assets/icons/ballot-full--s.svg' with { loader: 'text' };
import i46 from '../../../assets/icons/ban--m.svg' with { loader: 'text' };
import i47 from '../../../assets/icons/ban--s.svg' with { loader: 'text' };
import i48 from '../../../assets/icons/bell--m.svg' with { loader: 'text' };
import i49 from '../../../assets/icons/bell--s.svg' with { loader: 'text' };
import i50 from '../../../assets/icons/bell-dot--m.svg' with { loader: 'text' };
import i51 from '../../../assets/icons/bell-full--m.svg' with { loader: 'text' };
import i52 from '../../../assets/icons/bell-full--s.svg' with { loader: 'text' };
import i53 from '../../../assets/icons/bell-line--m.svg' with { loader: 'text' };
import i54 from '../../../assets/icons/bell-line--s.svg' with { loader: 'text' };
import i55 from '../../../assets/icons/bell-ring--m.svg' with { loader: 'text' };
import i56 from '../../../assets/icons/bin--m.svg' with { loader: 'text' };
import i57 from '../../../assets/icons/bin--s.svg' with { loader: 'text' };
import i58 from '../../../assets/icons/book-arrow-up--m.svg' with { loader: 'text' };
import i59 from '../../../assets/icons/book-arrow-up--s.svg' with { loader: 'text' };
import i60 from '../../../assets/icons/book-lines--m.svg' with { loader: 'text' };
import i61 from '../../../assets/icons/book-lines--s.svg' with { loader: 'text' };
import i62 from '../../../assets/icons/bookmark--m.svg' with { loader: 'text' };
import i63 from '../../../assets/icons/bookmark--s.svg' with { loader: 'text' };
import i64 from '../../../assets/icons/bookmark-cross--m.svg' with { loader: 'text' };
import i65 from '../../../assets/icons/bookmark-cross--s.svg' with { loader: 'text' };
import i66 from '../../../assets/icons/bookmark-full--s.svg' with { loader: 'text' };
import i67 from '../../../assets/icons/bookmark-full--xs.svg' with { loader: 'text' };
import i68 from '../../../assets/icons/books--m.svg' with { loader: 'text' };
import i69 from '../../../assets/icons/books--s.svg' with { loader: 'text' };
import i70 from '../../../assets/icons/box-arrow-up--m.svg' with { loader: 'text' };
import i71 from '../../../assets/icons/box-arrow-up--s.svg' with { loader: 'text' };
import i72 from '../../../assets/icons/broadcast--s.svg' with { loader: 'text' };
import i73 from '../../../assets/icons/building--m.svg' with { loader: 'text' };
import i74 from '../../../assets/icons/building--s.svg' with { loader: 'text' };
import i75 from '../../../assets/icons/bulb-full--m.svg' with { loader: 'text' };
import i76 from '../../../assets/icons/bulb-full--s.svg' with { loader: 'text' };
import i77 from '../../../assets/icons/cake--m.svg' with { loader: 'text' };
import i78 from '../../../assets/icons/cake--s.svg' with { loader: 'text' };
import i79 from '../../../assets/icons/calendar--m.svg' with { loader: 'text' };
import i80 from '../../../assets/icons/calendar--s.svg' with { loader: 'text' };
import i81 from '../../../assets/icons/calendar-clock--m.svg' with { loader: 'text' };
import i82 from '../../../assets/icons/calendar-clock--s.svg' with { loader: 'text' };
import i83 from '../../../assets/icons/calendar-cross--m.svg' with { loader: 'text' };
import i84 from '../../../assets/icons/calendar-cross--s.svg' with { loader: 'text' };
import i85 from '../../../assets/icons/call--m.svg' with { loader: 'text' };
import i86 from '../../../assets/icons/call--s.svg' with { loader: 'text' };
import i87 from '../../../assets/icons/cards--m.svg' with { loader: 'text' };
import i88 from '../../../assets/icons/cards--s.svg' with { loader: 'text' };
import i89 from '../../../assets/icons/cards-dot--m.svg' with { loader: 'text' };
import i90 from '../../../assets/icons/cards-dot-full--m.svg' with { loader: 'text' };
import i91 from '../../../assets/icons/cards-full--m.svg' with { loader: 'text' };
import i92 from '../../../assets/icons/chain--m.svg' with { loader: 'text' };
import i93 from '../../../assets/icons/chain--s.svg' with { loader: 'text' };
import i94 from '../../../assets/icons/chain-line--m.svg' with { loader: 'text' };
import i95 from '../../../assets/icons/chain-line--s.svg' with { loader: 'text' };
import i96 from '../../../assets/icons/chart--m.svg' with { loader: 'text' };
import i97 from '../../../assets/icons/chart--s.svg' with { loader: 'text' };
import i98 from '../../../assets/icons/chart-dot--m.svg' with { loader: 'text' };
import i99 from '../../../assets/icons/chart-dot-full--m.svg' with { loader: 'text' };
import i100 from '../../../assets/icons/chart-full--m.svg' with { loader: 'text' };
import i101 from '../../../assets/icons/chat-bubble--m.svg' with { loader: 'text' };
import i102 from '../../../assets/icons/chat-bubble--s.svg' with { loader: 'text' };
import i103 from '../../../assets/icons/chat-bubble-dot--m.svg' with { loader: 'text' };
import i104 from '../../../assets/icons/chat-bubble-dot-full--m.svg' with { loader: 'text' };
import i105 from '../../../assets/icons/chat-bubble-full--m.svg' with { loader: 'text' };
import i106 from '../../../assets/icons/chat-bubble-lines--m.svg' with { loader: 'text' };
import i107 from '../../../assets/icons/chat-bubble-lines--s.svg' with { loader: 'text' };
import i108 from '../../../assets/icons/chat-heart--m.svg' with { loader: 'text' };
import i109 from '../../../assets/icons/chat-heart--s.svg' with { loader: 'text' };
import i110 from '../../../assets/icons/chevron-down--m.svg' with { loader: 'text' };
import i111 from '../../../assets/icons/chevron-down--s.svg' with { loader: 'text' };
import i112 from '../../../assets/icons/chevron-down--xs.svg' with { loader: 'text' };
import i113 from '../../../assets/icons/chevron-down.svg' with { loader: 'text' };
import i114 from '../../../assets/icons/chevron-left--m.svg' with { loader: 'text' };
import i115 from '../../../assets/icons/chevron-left--s.svg' with { loader: 'text' };
import i116 from '../../../assets/icons/chevron-right--m.svg' with { loader: 'text' };
import i117 from '../../../assets/icons/chevron-right--s.svg' with { loader: 'text' };
import i118 from '../../../assets/icons/chevron-up--m.svg' with { loader: 'text' };
import i119 from '../../../assets/icons/chevron-up--s.svg' with { loader: 'text' };
import i120 from '../../../assets/icons/circle--s.svg' with { loader: 'text' };
import i121 from '../../../assets/icons/circle-check-success--m.svg' with { loader: 'text' };
import i122 from '../../../assets/icons/circle-check-success--s.svg' with { loader: 'text' };
import i123 from '../../../assets/icons/circle-cross--lg.svg' with { loader: 'text' };
import i124 from '../../../assets/icons/circle-cross--m.svg' with { loader: 'text' };
import i125 from '../../../assets/icons/circle-cross--s.svg' with { loader: 'text' };
import i126 from '../../../assets/icons/circle-cross-error--m.svg' with { loader: 'text' };
import i127 from '../../../assets/icons/circle-cross-error--s.svg' with { loader: 'text' };
import i128 from '../../../assets/icons/circle-exclamation--m.svg' with { loader: 'text' };
import i129 from '../../../assets/icons/circle-exclamation--s.svg' with { loader: 'text' };
import i130 from '../../../assets/icons/circle-i--m.svg' with { loader: 'text' };
import i131 from '../../../assets/icons/circle-i--s.svg' with { loader: 'text' };
import i132 from '../../../assets/icons/circle-i--xs.svg' with { loader: 'text' };
import i133 from '../../../assets/icons/circle-minus--s.svg' with { loader: 'text' };
import i134 from '../../../assets/icons/circle-play--s.svg' with { loader: 'text' };
import i135 from '../../../assets/icons/circle-point--m.svg' with { loader: 'text' };
import i136 from '../../../assets/icons/circle-tick--lg.svg' with { loader: 'text' };
import i137 from '../../../assets/icons/circle-tick--m.svg' with { loader: 'text' };
import i138 from '../../../assets/icons/circle-tick--s.svg' with { loader: 'text' };
import i139 from '../../../assets/icons/circle-tick-full--s.svg' with { loader: 'text' };
import i140 from '../../../assets/icons/clipboard-list--m.svg' with { loader: 'text' };
import i141 from '../../../assets/icons/clipboard-list--s.svg' with { loader: 'text' };
import i142 from '../../../assets/icons/clipboard-tick--s.svg' with { loader: 'text' };
import i143 from '../../../assets/icons/clock--m.svg' with { loader: 'text' };
import i144 from '../../../assets/icons/clock--s.svg' with { loader: 'text' };
import i145 from '../../../assets/icons/clock.svg' with { loader: 'text' };
import i146 from '../../../assets/icons/close--m.svg' with { loader: 'text' };
import i147 from '../../../assets/icons/close--s.svg' with { loader: 'text' };
import i148 from '../../../assets/icons/close--tiny.svg' with { loader: 'text' };
import i149 from '../../../assets/icons/columns--s.svg' with { loader: 'text' };
import i150 from '../../../assets/icons/comment--m.svg' with { loader: 'text' };
import i151 from '../../../assets/icons/comment--s.svg' with { loader: 'text' };
import i152 from '../../../assets/icons/compass--m.svg' with { loader: 'text' };
import i153 from '../../../assets/icons/compass--s.svg' with { loader: 'text' };
import i154 from '../../../assets/icons/contact-book--m.svg' with { loader: 'text' };
import i155 from '../../../assets/icons/contact-book--s.svg' with { loader: 'text' };
import i156 from '../../../assets/icons/cross--xs.svg' with { loader: 'text' };
import i157 from '../../../assets/icons/document-doc.svg' with { loader: 'text' };
import i158 from '../../../assets/icons/document-pdf.svg' with { loader: 'text' };
import i159 from '../../../assets/icons/document-ppt.svg' with { loader: 'text' };
import i160 from '../../../assets/icons/document-xls.svg' with { loader: 'text' };
import i161 from '../../../assets/icons/door-arrow--m.svg' with { loader: 'text' };
import i162 from '../../../assets/icons/door-arrow--s.svg' with { loader: 'text' };
import i163 from '../../../assets/icons/dot-square-cursor--lg.svg' with { loader: 'text' };
import i164 from '../../../assets/icons/dot.svg' with { loader: 'text' };
import i165 from '../../../assets/icons/dots--m.svg' with { loader: 'text' };
import i166 from '../../../assets/icons/dots--s.svg' with { loader: 'text' };
import i167 from '../../../assets/icons/dots-column--m.svg' with { loader: 'text' };
import i168 from '../../../assets/icons/double-tick--m.svg' with { loader: 'text' };
import i169 from '../../../assets/icons/double-tick--s.svg' with { loader: 'text' };
import i170 from '../../../assets/icons/education-dot-hat--m.svg' with { loader: 'text' };
import i171 from '../../../assets/icons/education-hat--m.svg' with { loader: 'text' };
import i172 from '../../../assets/icons/education-hat--s.svg' with { loader: 'text' };
import i173 from '../../../assets/icons/education-hat-dot--m.svg' with { loader: 'text' };
import i174 from '../../../assets/icons/education-hat-dot-full--m.svg' with { loader: 'text' };
import i175 from '../../../assets/icons/education-hat-full--m.svg' with { loader: 'text' };
import i176 from '../../../assets/icons/envelope--m.svg' with { loader: 'text' };
import i177 from '../../../assets/icons/envelope--s.svg' with { loader: 'text' };
import i178 from '../../../assets/icons/error.svg' with { loader: 'text' };
import i179 from '../../../assets/icons/eye--m.svg' with { loader: 'text' };
import i180 from '../../../assets/icons/eye--s.svg' with { loader: 'text' };
import i181 from '../../../assets/icons/eye-full--m.svg' with { loader: 'text' };
import i182 from '../../../assets/icons/eye-line--m.svg' with { loader: 'text' };
import i183 from '../../../assets/icons/eye-line--s.svg' with { loader: 'text' };
import i184 from '../../../assets/icons/eye.svg' with { loader: 'text' };
import i185 from '../../../assets/icons/female--s.svg' with { loader: 'text' };
import i186 from '../../../assets/icons/file-padlock--m.svg' with { loader: 'text' };
import i187 from '../../../assets/icons/film--lg.svg' with { loader: 'text' };
import i188 from '../../../assets/icons/film--m.svg' with { loader: 'text' };
import i189 from '../../../assets/icons/film--s.svg' with { loader: 'text' };
import i190 from '../../../assets/icons/folder-arrow-down.svg' with { loader: 'text' };
import i191 from '../../../assets/icons/folder-plane.svg' with { loader: 'text' };
import i192 from '../../../assets/icons/forward-30--m.svg' with { loader: 'text' };
import i193 from '../../../assets/icons/forward-30--s.svg' with { loader: 'text' };
import i194 from '../../../assets/icons/frame-eye--m.svg' with { loader: 'text' };
import i195 from '../../../assets/icons/frame-eye--s.svg' with { loader: 'text' };
import i196 from '../../../assets/icons/funnel--m.svg' with { loader: 'text' };
import i197 from '../../../assets/icons/funnel--s.svg' with { loader: 'text' };
import i198 from '../../../assets/icons/gauge--m.svg' with { loader: 'text' };
import i199 from '../../../assets/icons/gear-full--m.svg' with { loader: 'text' };
import i200 from '../../../assets/icons/gear-wheel--m.svg' with { loader: 'text' };
import i201 from '../../../assets/icons/gear-wheel--s.svg' with { loader: 'text' };
import i202 from '../../../assets/icons/gear-wheel-dot--m.svg' with { loader: 'text' };
import i203 from '../../../assets/icons/gear-wheel-dot-full--m.svg' with { loader: 'text' };
import i204 from '../../../assets/icons/gear-wheel-full--m.svg' with { loader: 'text' };
import i205 from '../../../assets/icons/globe--m.svg' with { loader: 'text' };
import i206 from '../../../assets/icons/globe--s.svg' with { loader: 'text' };
import i207 from '../../../assets/icons/globe-line--s.svg' with { loader: 'text' };
import i208 from '../../../assets/icons/group--m.svg' with { loader: 'text' };
import i209 from '../../../assets/icons/group--s.svg' with { loader: 'text' };
import i210 from '../../../assets/icons/hash--m.svg' with { loader: 'text' };
import i211 from '../../../assets/icons/hash--s.svg' with { loader: 'text' };
import i212 from '../../../assets/icons/hash-dot--m.svg' with { loader: 'text' };
import i213 from '../../../assets/icons/hash-dot-full--m.svg' with { loader: 'text' };
import i214 from '../../../assets/icons/hash-full--m.svg' with { loader: 'text' };
import i215 from '../../../assets/icons/highlighter--m.svg' with { loader: 'text' };
import i216 from '../../../assets/icons/highlighter--s.svg' with { loader: 'text' };
import i217 from '../../../assets/icons/hourglass--m.svg' with { loader: 'text' };
import i218 from '../../../assets/icons/hourglass--s.svg' with { loader: 'text' };
import i219 from '../../../assets/icons/ic-caron.svg' with { loader: 'text' };
import i220 from '../../../assets/icons/ic-check.svg' with { loader: 'text' };
import i221 from '../../../assets/icons/ic-muted-small.svg' with { loader: 'text' };
import i222 from '../../../assets/icons/ic-pause.svg' with { loader: 'text' };
import i223 from '../../../assets/icons/ic-play-with-circle.svg' with { loader: 'text' };
import i224 from '../../../assets/icons/ic-play.svg' with { loader: 'text' };
import i225 from '../../../assets/icons/ic-score-bronze.svg' with { loader: 'text' };
import i226 from '../../../assets/icons/ic-score-gold.svg' with { loader: 'text' };
import i227 from '../../../assets/icons/ic-score-silver.svg' with { loader: 'text' };
import i228 from '../../../assets/icons/ic-trash.svg' with { loader: 'text' };
import i229 from '../../../assets/icons/ic-user.svg' with { loader: 'text' };
import i230 from '../../../assets/icons/ic_chat.svg' with { loader: 'text' };
import i231 from '../../../assets/icons/ic_download.svg' with { loader: 'text' };
import i232 from '../../../assets/icons/ic_learn_gamecat.svg' with { loader: 'text' };
import i233 from '../../../assets/icons/ic_newsfeed.svg' with { loader: 'text' };
import i234 from '../../../assets/icons/ic_next_previous.svg' with { loader: 'text' };
import i235 from '../../../assets/icons/ic_video.svg' with { loader: 'text' };
import i236 from '../../../assets/icons/image--lg.svg' with { loader: 'text' };
import i237 from '../../../assets/icons/image--m.svg' with { loader: 'text' };
import i238 from '../../../assets/icons/image--s.svg' with { loader: 'text' };
import i239 from '../../../assets/icons/image-arrow-down--s.svg' with { loader: 'text' };
import i240 from '../../../assets/icons/key--m.svg' with { loader: 'text' };
import i241 from '../../../assets/icons/key--s.svg' with { loader: 'text' };
import i242 from '../../../assets/icons/layers--s.svg' with { loader: 'text' };
import i243 from '../../../assets/icons/leave--s.svg' with { loader: 'text' };
import i244 from '../../../assets/icons/letter-bold--m.svg' with { loader: 'text' };
import i245 from '../../../assets/icons/letter-cross--m.svg' with { loader: 'text' };
import i246 from '../../../assets/icons/letter-italic--m.svg' with { loader: 'text' };
import i247 from '../../../assets/icons/letter-line--m.svg' with { loader: 'text' };
import i248 from '../../../assets/icons/letter-strike--m.svg' with { loader: 'text' };
import i249 from '../../../assets/icons/letter-underline--m.svg' with { loader: 'text' };
import i250 from '../../../assets/icons/link--m.svg' with { loader: 'text' };
import i251 from '../../../assets/icons/link--s.svg' with { loader: 'text' };
import i252 from '../../../assets/icons/list-cards--s.svg' with { loader: 'text' };
import i253 from '../../../assets/icons/list-dots--m.svg' with { loader: 'text' };
import i254 from '../../../assets/icons/list-numbers--m.svg' with { loader: 'text' };
import i255 from '../../../assets/icons/list-ticks--s.svg' with { loader: 'text' };
import i256 from '../../../assets/icons/list-tree--m.svg' with { loader: 'text' };
import i257 from '../../../assets/icons/list-tree--s.svg' with { loader: 'text' };
import i258 from '../../../assets/icons/loupe--m.svg' with { loader: 'text' };
import i259 from '../../../assets/icons/loupe--s.svg' with { loader: 'text' };
import i260 from '../../../assets/icons/male--s.svg' with { loader: 'text' };
import i261 from '../../../assets/icons/map-pin--s.svg' with { loader: 'text' };
import i262 from '../../../assets/icons/medal--s.svg' with { loader: 'text' };
import i263 from '../../../assets/icons/message-received.svg' with { loader: 'text' };
import i264 from '../../../assets/icons/microphone--m.svg' with { loader: 'text' };
import i265 from '../../../assets/icons/microphone--s.svg' with { loader: 'text' };
import i266 from '../../../assets/icons/moon--lg.svg' with { loader: 'text' };
import i267 from '../../../assets/icons/moon--m.svg' with { loader: 'text' };
import i268 from '../../../assets/icons/moon--s.svg' with { loader: 'text' };
import i269 from '../../../assets/icons/moon--xs.svg' with { loader: 'text' };
import i270 from '../../../assets/icons/news.svg' with { loader: 'text' };
import i271 from '../../../assets/icons/note--m.svg' with { loader: 'text' };
import i272 from '../../../assets/icons/note--s.svg' with { loader: 'text' };
import i273 from '../../../assets/icons/note--xs.svg' with { loader: 'text' };
import i274 from '../../../assets/icons/note-plus--m.svg' with { loader: 'text' };
import i275 from '../../../assets/icons/note-plus--s.svg' with { loader: 'text' };
import i276 from '../../../assets/icons/notepad--lg.svg' with { loader: 'text' };
import i277 from '../../../assets/icons/notepad--m.svg' with { loader: 'text' };
import i278 from '../../../assets/icons/open-arrow--m.svg' with { loader: 'text' };
import i279 from '../../../assets/icons/open-arrow--s.svg' with { loader: 'text' };
import i280 from '../../../assets/icons/organisation--m.svg' with { loader: 'text' };
import i281 from '../../../assets/icons/organisation--s.svg' with { loader: 'text' };
import i282 from '../../../assets/icons/padlock--m.svg' with { loader: 'text' };
import i283 from '../../../assets/icons/padlock--s.svg' with { loader: 'text' };
import i284 from '../../../assets/icons/padlock-open--s.svg' with { loader: 'text' };
import i285 from '../../../assets/icons/palette--m.svg' with { loader: 'text' };
import i286 from '../../../assets/icons/palette--s.svg' with { loader: 'text' };
import i287 from '../../../assets/icons/paper--m.svg' with { loader: 'text' };
import i288 from '../../../assets/icons/paper--s.svg' with { loader: 'text' };
import i289 from '../../../assets/icons/paper-pen--m.svg' with { loader: 'text' };
import i290 from '../../../assets/icons/paper-plane--m.svg' with { loader: 'text' };
import i291 from '../../../assets/icons/paper-plane--s.svg' with { loader: 'text' };
import i292 from '../../../assets/icons/paperclip--m.svg' with { loader: 'text' };
import i293 from '../../../assets/icons/paperclip--s.svg' with { loader: 'text' };
import i294 from '../../../assets/icons/pause--lg.svg' with { loader: 'text' };
import i295 from '../../../assets/icons/pause--m.svg' with { loader: 'text' };
import i296 from '../../../assets/icons/pause--s.svg' with { loader: 'text' };
import i297 from '../../../assets/icons/pen--m.svg' with { loader: 'text' };
import i298 from '../../../assets/icons/pen--s.svg' with { loader: 'text' };
import i299 from '../../../assets/icons/pen-clock--s.svg' with { loader: 'text' };
import i300 from '../../../assets/icons/pencil--m.svg' with { loader: 'text' };
import i301 from '../../../assets/icons/pencil.svg' with { loader: 'text' };
import i302 from '../../../assets/icons/phone-mobile--m.svg' with { loader: 'text' };
import i303 from '../../../assets/icons/phone-mobile--s.svg' with { loader: 'text' };
import i304 from '../../../assets/icons/pin--m.svg' with { loader: 'text' };
import i305 from '../../../assets/icons/pin--s.svg' with { loader: 'text' };
import i306 from '../../../assets/icons/pin-line--m.svg' with { loader: 'text' };
import i307 from '../../../assets/icons/pin-line--s.svg' with { loader: 'text' };
import i308 from '../../../assets/icons/pin-place--m.svg' with { loader: 'text' };
import i309 from '../../../assets/icons/pin-place--s.svg' with { loader: 'text' };
import i310 from '../../../assets/icons/play--lg.svg' with { loader: 'text' };
import i311 from '../../../assets/icons/play--m.svg' with { loader: 'text' };
import i312 from '../../../assets/icons/play--s.svg' with { loader: 'text' };
import i313 from '../../../assets/icons/plug--m.svg' with { loader: 'text' };
import i314 from '../../../assets/icons/plug--s.svg' with { loader: 'text' };
import i315 from '../../../assets/icons/plus--m.svg' with { loader: 'text' };
import i316 from '../../../assets/icons/plus--s.svg' with { loader: 'text' };
import i317 from '../../../assets/icons/podium--m.svg' with { loader: 'text' };
import i318 from '../../../assets/icons/podium--s.svg' with { loader: 'text' };
import i319 from '../../../assets/icons/polypoint.svg' with { loader: 'text' };
import i320 from '../../../assets/icons/pyramid--m.svg' with { loader: 'text' };
import i321 from '../../../assets/icons/pyramid-dot--m.svg' with { loader: 'text' };
import i322 from '../../../assets/icons/pyramid-dot-full--m.svg' with { loader: 'text' };
import i323 from '../../../assets/icons/pyramid-full--m.svg' with { loader: 'text' };
import i324 from '../../../assets/icons/quiz-media.svg' with { loader: 'text' };
import i325 from '../../../assets/icons/quiz-multiple-choice.svg' with { loader: 'text' };
import i326 from '../../../assets/icons/quiz-single-choice.svg' with { loader: 'text' };
import i327 from '../../../assets/icons/replay--m.svg' with { loader: 'text' };
import i328 from '../../../assets/icons/replay-30--m.svg' with { loader: 'text' };
import i329 from '../../../assets/icons/replay-30--s.svg' with { loader: 'text' };
import i330 from '../../../assets/icons/scroll--m.svg' with { loader: 'text' };
import i331 from '../../../assets/icons/scroll--s.svg' with { loader: 'text' };
import i332 from '../../../assets/icons/separator--s.svg' with { loader: 'text' };
import i333 from '../../../assets/icons/share--m.svg' with { loader: 'text' };
import i334 from '../../../assets/icons/share--s.svg' with { loader: 'text' };
import i335 from '../../../assets/icons/shield-tick--m.svg' with { loader: 'text' };
import i336 from '../../../assets/icons/shield-tick--s.svg' with { loader: 'text' };
import i337 from '../../../assets/icons/sign-female--m.svg' with { loader: 'text' };
import i338 from '../../../assets/icons/sign-female--s.svg' with { loader: 'text' };
import i339 from '../../../assets/icons/sign-male--m.svg' with { loader: 'text' };
import i340 from '../../../assets/icons/sign-male--s.svg' with { loader: 'text' };
import i341 from '../../../assets/icons/sliders--m.svg' with { loader: 'text' };
import i342 from '../../../assets/icons/sliders--s.svg' with { loader: 'text' };
import i343 from '../../../assets/icons/smile-plus--m.svg' with { loader: 'text' };
import i344 from '../../../assets/icons/smile-plus--s.svg' with { loader: 'text' };
import i345 from '../../../assets/icons/sort-lines--m.svg' with { loader: 'text' };
import i346 from '../../../assets/icons/speaker--m.svg' with { loader: 'text' };
import i347 from '../../../assets/icons/speaker--s.svg' with { loader: 'text' };
import i348 from '../../../assets/icons/speech--m.svg' with { loader: 'text' };
import i349 from '../../../assets/icons/speech--s.svg' with { loader: 'text' };
import i350 from '../../../assets/icons/spinner.svg' with { loader: 'text' };
import i351 from '../../../assets/icons/square--m.svg' with { loader: 'text' };
import i352 from '../../../assets/icons/square-line--s.svg' with { loader: 'text' };
import i353 from '../../../assets/icons/square-open-arrow-top-left--m.svg' with { loader: 'text' };
import i354 from '../../../assets/icons/square-open-arrow-top-left--s.svg' with { loader: 'text' };
import i355 from '../../../assets/icons/square-pen--m.svg' with { loader: 'text' };
import i356 from '../../../assets/icons/square-pen--s.svg' with { loader: 'text' };
import i357 from '../../../assets/icons/square-tick--m.svg' with { loader: 'text' };
import i358 from '../../../assets/icons/squares--m.svg' with { loader: 'text' };
import i359 from '../../../assets/icons/squares--s.svg' with { loader: 'text' };
import i360 from '../../../assets/icons/star--m.svg' with { loader: 'text' };
import i361 from '../../../assets/icons/star--s.svg' with { loader: 'text' };
import i362 from '../../../assets/icons/star-full--m.svg' with { loader: 'text' };
import i363 from '../../../assets/icons/star-full--s.svg' with { loader: 'text' };
import i364 from '../../../assets/icons/star_bronze.svg' with { loader: 'text' };
import i365 from '../../../assets/icons/star_gold.svg' with { loader: 'text' };
import i366 from '../../../assets/icons/star_silver.svg' with { loader: 'text' };
import i367 from '../../../assets/icons/stopwatch--lg.svg' with { loader: 'text' };
import i368 from '../../../assets/icons/stopwatch--m.svg' with { loader: 'text' };
import i369 from '../../../assets/icons/stopwatch--s.svg' with { loader: 'text' };
import i370 from '../../../assets/icons/stopwatch-line--s.svg' with { loader: 'text' };
import i371 from '../../../assets/icons/thumb-full--s.svg' with { loader: 'text' };
import i372 from '../../../assets/icons/thumbs-down--m.svg' with { loader: 'text' };
import i373 from '../../../assets/icons/thumbs-down--s.svg' with { loader: 'text' };
import i374 from '../../../assets/icons/thumbs-down-full--m.svg' with { loader: 'text' };
import i375 from '../../../assets/icons/thumbs-down-full--s.svg' with { loader: 'text' };
import i376 from '../../../assets/icons/thumbs-up--m.svg' with { loader: 'text' };
import i377 from '../../../assets/icons/thumbs-up--s.svg' with { loader: 'text' };
import i378 from '../../../assets/icons/thumbs-up-full--m.svg' with { loader: 'text' };
import i379 from '../../../assets/icons/thumbs-up-full--s.svg' with { loader: 'text' };
import i380 from '../../../assets/icons/tick--lg.svg' with { loader: 'text' };
import i381 from '../../../assets/icons/tick--m.svg' with { loader: 'text' };
import i382 from '../../../assets/icons/tick--s.svg' with { loader: 'text' };
import i383 from '../../../assets/icons/tick.svg' with { loader: 'text' };
import i384 from '../../../assets/icons/tray-arrow-down--m.svg' with { loader: 'text' };
import i385 from '../../../assets/icons/tray-arrow-down--s.svg' with { loader: 'text' };
import i386 from '../../../assets/icons/tray-arrow-up--lg.svg' with { loader: 'text' };
import i387 from '../../../assets/icons/tray-arrow-up--m.svg' with { loader: 'text' };
import i388 from '../../../assets/icons/tree.svg' with { loader: 'text' };
import i389 from '../../../assets/icons/triangle--m.svg' with { loader: 'text' };
import i390 from '../../../assets/icons/triangle--s.svg' with { loader: 'text' };
import i391 from '../../../assets/icons/triangle--xs.svg' with { loader: 'text' };
import i392 from '../../../assets/icons/triangle-full--m.svg' with { loader: 'text' };
import i393 from '../../../assets/icons/triangle-full--s.svg' with { loader: 'text' };
import i394 from '../../../assets/icons/user--m.svg' with { loader: 'text' };
import i395 from '../../../assets/icons/user--s.svg' with { loader: 'text' };
import i396 from '../../../assets/icons/user-gear--m.svg' with { loader: 'text' };
import i397 from '../../../assets/icons/user-gear--s.svg' with { loader: 'text' };
import i398 from '../../../assets/icons/user-plus--m.svg' with { loader: 'text' };
import i399 from '../../../assets/icons/user-plus--s.svg' with { loader: 'text' };
import i400 from '../../../assets/icons/user-shield--m.svg' with { loader: 'text' };
import i401 from '../../../assets/icons/user-shield--s.svg' with { loader: 'text' };
import i402 from '../../../assets/icons/user-tick--m.svg' with { loader: 'text' };
import i403 from '../../../assets/icons/user-tick--s.svg' with { loader: 'text' };
import i404 from '../../../assets/icons/virtual-meet--m.svg' with { loader: 'text' };
import i405 from '../../../assets/icons/virtual-meet--s.svg' with { loader: 'text' };
import i406 from '../../../assets/icons/virtual-meet-dot--m.svg' with { loader: 'text' };
import i407 from '../../../assets/icons/virtual-meet-dot-full--m.svg' with { loader: 'text' };
import i408 from '../../../assets/icons/virtual-meet-full--m.svg' with { loader: 'text' };
import i409 from '../../../assets/icons/wifi--s.svg' with { loader: 'text' };
import i410 from '../../../assets/icons/wifi-line--s.svg' with { loader: 'text' };
import i411 from '../../../assets/icons/x.svg' with { loader: 'text' };

/** Changes with the drawings, so that browsers keep the files until then. */
export const ICON_SET_TAG = 'f36f5048';

/**
 * Only the file names are listed here. None of these pictures is imported above or has an entry in
 * DRAWINGS, so their content isn't part of this module and has to be obtained by name. The const
 * assertion keeps each name as a literal type and makes the list read-only, which allows a union
 * type of the valid names to be derived from it; as plain strings, a misspelt name would go
 * unnoticed.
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
 * Maps the file name of an icon to the text of its SVG, which the text loader puts into the bundle
 * at build time. The numbers follow the order of the imports and carry no meaning: 'bin--m.svg'
 * leads to i56, which is the import of bin--m.svg. An icon inserted in the middle shifts all later
 * numbers in both lists, so imports and entries have to be written together, as the tool does. The
 * keys are exact file names, with ending and size suffix, and mix dashes and underscores:
 * 'ic-user.svg' but 'ic_chat.svg'.
 */
export const DRAWINGS = {
  'add.svg': i0,
  'arrow-again--m.svg': i1,
  'arrow-back--m.svg': i2,
  'arrow-down--m.svg': i3,
  'arrow-down--s.svg': i4,
  'arrow-down--xs.svg': i5,
  'arrow-down.svg': i6,
  'arrow-forward--m.svg': i7,
  'arrow-forward--s.svg': i8,
  'arrow-left--m.svg': i9,
  'arrow-left--s.svg': i10,
  'arrow-reply--m.svg': i11,
  'arrow-reply--s.svg': i12,
  'arrow-right--m.svg': i13,
  'arrow-right--s.svg': i14,
  'arrow-turn-left--m.svg': i15,
  'arrow-turn-left--s.svg': i16,
  'arrow-up--m.svg': i17,
  'arrow-up--s.svg': i18,
  'arrow-up--xs.svg': i19,
  'arrow-up.svg': i20,
  'arrows-circle--m.svg': i21,
  'arrows-circle--s.svg': i22,
  'arrows-in--m.svg': i23,
  'arrows-in--s.svg': i24,
  'arrows-left-right--m.svg': i25,
  'arrows-left-right--s.svg': i26,
  'arrows-out--m.svg': i27,
  'arrows-out--s.svg': i28,
  'arrows-repeat--lg.svg': i29,
  'arrows-repeat--s.svg': i30,
  'arrows-up-down--m.svg': i31,
  'arrows-up-down--s.svg': i32,
  'at--m.svg': i33,
  'at--s.svg': i34,
  'avatar--m.svg': i35,
  'avatar-dot--m.svg': i36,
  'avatar-dot-full--m.svg': i37,
  'avatar-full--m.svg': i38,
  'badge--m.svg': i39,
  'badge--s.svg': i40,
  'badge-bronze--m.svg': i41,
  'badge-gold--m.svg': i42,
  'badge-silver--m.svg': i43,
  'ballot--s.svg': i44,
  'ballot-full--s.svg': i45,
  'ban--m.svg': i46,
  'ban--s.svg': i47,
  'bell--m.svg': i48,
  'bell--s.svg': i49,
  'bell-dot--m.svg': i50,
  'bell-full--m.svg': i51,
  'bell-full--s.svg': i52,
  'bell-line--m.svg': i53,
  'bell-line--s.svg': i54,
  'bell-ring--m.svg': i55,
  'bin--m.svg': i56,
  'bin--s.svg': i57,
  'book-arrow-up--m.svg': i58,
  'book-arrow-up--s.svg': i59,
  'book-lines--m.svg': i60,
  'book-lines--s.svg': i61,
  'bookmark--m.svg': i62,
  'bookmark--s.svg': i63,
  'bookmark-cross--m.svg': i64,
  'bookmark-cross--s.svg': i65,
  'bookmark-full--s.svg': i66,
  'bookmark-full--xs.svg': i67,
  'books--m.svg': i68,
  'books--s.svg': i69,
  'box-arrow-up--m.svg': i70,
  'box-arrow-up--s.svg': i71,
  'broadcast--s.svg': i72,
  'building--m.svg': i73,
  'building--s.svg': i74,
  'bulb-full--m.svg': i75,
  'bulb-full--s.svg': i76,
  'cake--m.svg': i77,
  'cake--s.svg': i78,
  'calendar--m.svg': i79,
  'calendar--s.svg': i80,
  'calendar-clock--m.svg': i81,
  'calendar-clock--s.svg': i82,
  'calendar-cross--m.svg': i83,
  'calendar-cross--s.svg': i84,
  'call--m.svg': i85,
  'call--s.svg': i86,
  'cards--m.svg': i87,
  'cards--s.svg': i88,
  'cards-dot--m.svg': i89,
  'cards-dot-full--m.svg': i90,
  'cards-full--m.svg': i91,
  'chain--m.svg': i92,
  'chain--s.svg': i93,
  'chain-line--m.svg': i94,
  'chain-line--s.svg': i95,
  'chart--m.svg': i96,
  'chart--s.svg': i97,
  'chart-dot--m.svg': i98,
  'chart-dot-full--m.svg': i99,
  'chart-full--m.svg': i100,
  'chat-bubble--m.svg': i101,
  'chat-bubble--s.svg': i102,
  'chat-bubble-dot--m.svg': i103,
  'chat-bubble-dot-full--m.svg': i104,
  'chat-bubble-full--m.svg': i105,
  'chat-bubble-lines--m.svg': i106,
  'chat-bubble-lines--s.svg': i107,
  'chat-heart--m.svg': i108,
  'chat-heart--s.svg': i109,
  'chevron-down--m.svg': i110,
  'chevron-down--s.svg': i111,
  'chevron-down--xs.svg': i112,
  'chevron-down.svg': i113,
  'chevron-left--m.svg': i114,
  'chevron-left--s.svg': i115,
  'chevron-right--m.svg': i116,
  'chevron-right--s.svg': i117,
  'chevron-up--m.svg': i118,
  'chevron-up--s.svg': i119,
  'circle--s.svg': i120,
  'circle-check-success--m.svg': i121,
  'circle-check-success--s.svg': i122,
  'circle-cross--lg.svg': i123,
  'circle-cross--m.svg': i124,
  'circle-cross--s.svg': i125,
  'circle-cross-error--m.svg': i126,
  'circle-cross-error--s.svg': i127,
  'circle-exclamation--m.svg': i128,
  'circle-exclamation--s.svg': i129,
  'circle-i--m.svg': i130,
  'circle-i--s.svg': i131,
  'circle-i--xs.svg': i132,
  'circle-minus--s.svg': i133,
  'circle-play--s.svg': i134,
  'circle-point--m.svg': i135,
  'circle-tick--lg.svg': i136,
  'circle-tick--m.svg': i137,
  'circle-tick--s.svg': i138,
  'circle-tick-full--s.svg': i139,
  'clipboard-list--m.svg': i140,
  'clipboard-list--s.svg': i141,
  'clipboard-tick--s.svg': i142,
  'clock--m.svg': i143,
  'clock--s.svg': i144,
  'clock.svg': i145,
  'close--m.svg': i146,
  'close--s.svg': i147,
  'close--tiny.svg': i148,
  'columns--s.svg': i149,
  'comment--m.svg': i150,
  'comment--s.svg': i151,
  'compass--m.svg': i152,
  'compass--s.svg': i153,
  'contact-book--m.svg': i154,
  'contact-book--s.svg': i155,
  'cross--xs.svg': i156,
  'document-doc.svg': i157,
  'document-pdf.svg': i158,
  'document-ppt.svg': i159,
  'document-xls.svg': i160,
  'door-arrow--m.svg': i161,
  'door-arrow--s.svg': i162,
  'dot-square-cursor--lg.svg': i163,
  'dot.svg': i164,
  'dots--m.svg': i165,
  'dots--s.svg': i166,
  'dots-column--m.svg': i167,
  'double-tick--m.svg': i168,
  'double-tick--s.svg': i169,
  'education-dot-hat--m.svg': i170,
  'education-hat--m.svg': i171,
  'education-hat--s.svg': i172,
  'education-hat-dot--m.svg': i173,
  'education-hat-dot-full--m.svg': i174,
  'education-hat-full--m.svg': i175,
  'envelope--m.svg': i176,
  'envelope--s.svg': i177,
  'error.svg': i178,
  'eye--m.svg': i179,
  'eye--s.svg': i180,
  'eye-full--m.svg': i181,
  'eye-line--m.svg': i182,
  'eye-line--s.svg': i183,
  'eye.svg': i184,
  'female--s.svg': i185,
  'file-padlock--m.svg': i186,
  'film--lg.svg': i187,
  'film--m.svg': i188,
  'film--s.svg': i189,
  'folder-arrow-down.svg': i190,
  'folder-plane.svg': i191,
  'forward-30--m.svg': i192,
  'forward-30--s.svg': i193,
  'frame-eye--m.svg': i194,
  'frame-eye--s.svg': i195,
  'funnel--m.svg': i196,
  'funnel--s.svg': i197,
  'gauge--m.svg': i198,
  'gear-full--m.svg': i199,
  'gear-wheel--m.svg': i200,
  'gear-wheel--s.svg': i201,
  'gear-wheel-dot--m.svg': i202,
  'gear-wheel-dot-full--m.svg': i203,
  'gear-wheel-full--m.svg': i204,
  'globe--m.svg': i205,
  'globe--s.svg': i206,
  'globe-line--s.svg': i207,
  'group--m.svg': i208,
  'group--s.svg': i209,
  'hash--m.svg': i210,
  'hash--s.svg': i211,
  'hash-dot--m.svg': i212,
  'hash-dot-full--m.svg': i213,
  'hash-full--m.svg': i214,
  'highlighter--m.svg': i215,
  'highlighter--s.svg': i216,
  'hourglass--m.svg': i217,
  'hourglass--s.svg': i218,
  'ic-caron.svg': i219,
  'ic-check.svg': i220,
  'ic-muted-small.svg': i221,
  'ic-pause.svg': i222,
  'ic-play-with-circle.svg': i223,
  'ic-play.svg': i224,
  'ic-score-bronze.svg': i225,
  'ic-score-gold.svg': i226,
  'ic-score-silver.svg': i227,
  'ic-trash.svg': i228,
  'ic-user.svg': i229,
  'ic_chat.svg': i230,
  'ic_download.svg': i231,
  'ic_learn_gamecat.svg': i232,
  'ic_newsfeed.svg': i233,
  'ic_next_previous.svg': i234,
  'ic_video.svg': i235,
  'image--lg.svg': i236,
  'image--m.svg': i237,
  'image--s.svg': i238,
  'image-arrow-down--s.svg': i239,
  'key--m.svg': i240,
  'key--s.svg': i241,
  'layers--s.svg': i242,
  'leave--s.svg': i243,
  'letter-bold--m.svg': i244,
  'letter-cross--m.svg': i245,
  'letter-italic--m.svg': i246,
  'letter-line--m.svg': i247,
  'letter-strike--m.svg': i248,
  'letter-underline--m.svg': i249,
  'link--m.svg': i250,
  'link--s.svg': i251,
  'list-cards--s.svg': i252,
  'list-dots--m.svg': i253,
  'list-numbers--m.svg': i254,
  'list-ticks--s.svg': i255,
  'list-tree--m.svg': i256,
  'list-tree--s.svg': i257,
  'loupe--m.svg': i258,
  'loupe--s.svg': i259,
  'male--s.svg': i260,
  'map-pin--s.svg': i261,
  'medal--s.svg': i262,
  'message-received.svg': i263,
  'microphone--m.svg': i264,
  'microphone--s.svg': i265,
  'moon--lg.svg': i266,
  'moon--m.svg': i267,
  'moon--s.svg': i268,
  'moon--xs.svg': i269,
  'news.svg': i270,
  'note--m.svg': i271,
  'note--s.svg': i272,
  'note--xs.svg': i273,
  'note-plus--m.svg': i274,
  'note-plus--s.svg': i275,
  'notepad--lg.svg': i276,
  'notepad--m.svg': i277,
  'open-arrow--m.svg': i278,
  'open-arrow--s.svg': i279,
  'organisation--m.svg': i280,
  'organisation--s.svg': i281,
  'padlock--m.svg': i282,
  'padlock--s.svg': i283,
  'padlock-open--s.svg': i284,
  'palette--m.svg': i285,
  'palette--s.svg': i286,
  'paper--m.svg': i287,
  'paper--s.svg': i288,
  'paper-pen--m.svg': i289,
  'paper-plane--m.svg': i290,
  'paper-plane--s.svg': i291,
  'paperclip--m.svg': i292,
  'paperclip--s.svg': i293,
  'pause--lg.svg': i294,
  'pause--m.svg': i295,
  'pause--s.svg': i296,
  'pen--m.svg': i297,
  'pen--s.svg': i298,
  'pen-clock--s.svg': i299,
  'pencil--m.svg': i300,
  'pencil.svg': i301,
  'phone-mobile--m.svg': i302,
  'phone-mobile--s.svg': i303,
  'pin--m.svg': i304,
  'pin--s.svg': i305,
  'pin-line--m.svg': i306,
  'pin-line--s.svg': i307,
  'pin-place--m.svg': i308,
  'pin-place--s.svg': i309,
  'play--lg.svg': i310,
  'play--m.svg': i311,
  'play--s.svg': i312,
  'plug--m.svg': i313,
  'plug--s.svg': i314,
  'plus--m.svg': i315,
  'plus--s.svg': i316,
  'podium--m.svg': i317,
  'podium--s.svg': i318,
  'polypoint.svg': i319,
  'pyramid--m.svg': i320,
  'pyramid-dot--m.svg': i321,
  'pyramid-dot-full--m.svg': i322,
  'pyramid-full--m.svg': i323,
  'quiz-media.svg': i324,
  'quiz-multiple-choice.svg': i325,
  'quiz-single-choice.svg': i326,
  'replay--m.svg': i327,
  'replay-30--m.svg': i328,
  'replay-30--s.svg': i329,
  'scroll--m.svg': i330,
  'scroll--s.svg': i331,
  'separator--s.svg': i332,
  'share--m.svg': i333,
  'share--s.svg': i334,
  'shield-tick--m.svg': i335,
  'shield-tick--s.svg': i336,
  'sign-female--m.svg': i337,
  'sign-female--s.svg': i338,
  'sign-male--m.svg': i339,
  'sign-male--s.svg': i340,
  'sliders--m.svg': i341,
  'sliders--s.svg': i342,
  'smile-plus--m.svg': i343,
  'smile-plus--s.svg': i344,
  'sort-lines--m.svg': i345,
  'speaker--m.svg': i346,
  'speaker--s.svg': i347,
  'speech--m.svg': i348,
  'speech--s.svg': i349,
  'spinner.svg': i350,
  'square--m.svg': i351,
  'square-line--s.svg': i352,
  'square-open-arrow-top-left--m.svg': i353,
  'square-open-arrow-top-left--s.svg': i354,
  'square-pen--m.svg': i355,
  'square-pen--s.svg': i356,
  'square-tick--m.svg': i357,
  'squares--m.svg': i358,
  'squares--s.svg': i359,
  'star--m.svg': i360,
  'star--s.svg': i361,
  'star-full--m.svg': i362,
  'star-full--s.svg': i363,
  'star_bronze.svg': i364,
  'star_gold.svg': i365,
  'star_silver.svg': i366,
  'stopwatch--lg.svg': i367,
  'stopwatch--m.svg': i368,
  'stopwatch--s.svg': i369,
  'stopwatch-line--s.svg': i370,
  'thumb-full--s.svg': i371,
  'thumbs-down--m.svg': i372,
  'thumbs-down--s.svg': i373,
  'thumbs-down-full--m.svg': i374,
  'thumbs-down-full--s.svg': i375,
  'thumbs-up--m.svg': i376,
  'thumbs-up--s.svg': i377,
  'thumbs-up-full--m.svg': i378,
  'thumbs-up-full--s.svg': i379,
  'tick--lg.svg': i380,
  'tick--m.svg': i381,
  'tick--s.svg': i382,
  'tick.svg': i383,
  'tray-arrow-down--m.svg': i384,
  'tray-arrow-down--s.svg': i385,
  'tray-arrow-up--lg.svg': i386,
  'tray-arrow-up--m.svg': i387,
  'tree.svg': i388,
  'triangle--m.svg': i389,
  'triangle--s.svg': i390,
  'triangle--xs.svg': i391,
  'triangle-full--m.svg': i392,
  'triangle-full--s.svg': i393,
  'user--m.svg': i394,
  'user--s.svg': i395,
  'user-gear--m.svg': i396,
  'user-gear--s.svg': i397,
  'user-plus--m.svg': i398,
  'user-plus--s.svg': i399,
  'user-shield--m.svg': i400,
  'user-shield--s.svg': i401,
  'user-tick--m.svg': i402,
  'user-tick--s.svg': i403,
  'virtual-meet--m.svg': i404,
  'virtual-meet--s.svg': i405,
  'virtual-meet-dot--m.svg': i406,
  'virtual-meet-dot-full--m.svg': i407,
  'virtual-meet-full--m.svg': i408,
  'wifi--s.svg': i409,
  'wifi-line--s.svg': i410,
  'x.svg': i411,
};
