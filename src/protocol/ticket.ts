/** The HTTP header in which a login's ticket travels ahead of the body. */
export const TICKET_HEADER = 'x-ticket';
