/*
 * Lists the alerts each company starts with, written with the names of people and teams, which
 * `alertsOf` resolves to ids.
 */
import type { EmergencyAlertDTO } from '../../../src/app/api/model/emergency-alert-dto';
import { perCompany } from '../../core/company';

interface AlertSeed {
  by: string;
  to: string[];
  message: string;
  /**
   * An age, not a date, so the alerts stay equally old whenever the data is built.
   */
  hoursAgo: number;
  /**
   * Left out, it becomes SENT.
   */
  status?: EmergencyAlertDTO['status'];
}

const harbourpine: AlertSeed[] = [
  {
    by: 'Elena Marti',
    to: ['Geneva Plainpalais shop'],
    message:
      'Burst water pipe in the basement at Plainpalais. The shop stays closed today; please use the back entrance to collect your things.',
    hoursAgo: 1,
  },
  {
    by: 'Sofia Ferreira',
    to: [],
    message: 'The card terminals work again in all shops.',
    hoursAgo: 400,
    status: 'RESOLVED',
  },
];

const bergblick: AlertSeed[] = [];

export const alertSeeds = perCompany({ harbourpine, bergblick });
