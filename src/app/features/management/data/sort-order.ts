import { Sort } from '@angular/material/sort';

/** A table's direction as the server spells it. */
export const sortOrder = ({ direction }: Sort) => (direction === 'asc' ? 'ASC' : 'DESC');
