import type { Call } from '../../core/call';
import type { Frame } from '../../core/live';
import { xlsx, type Cell } from '../../files/spreadsheets';
import { XLSX } from '../../files/types';
import { store } from '../media';

/**
 * Answers an export at once, and announces its file to the caller's sockets when it is written:
 * `startExport(call, { messageType: 'COURSE_…_FINISHED', courseId }, [header, ...rows])`.
 */
export function startExport({ company, me }: Call, finished: Frame, rows: Cell[][]): void {
  void xlsx(rows)
    .then(data => ({
      status: 'SUCCESSFUL',
      url: store(company, { name: 'report.xlsx', mime: XLSX, data }).url,
    }))
    .catch(() => ({ status: 'FAILED' }))
    .then(outcome => company.live.send(me.userId, { ...finished, ...outcome }));
}
