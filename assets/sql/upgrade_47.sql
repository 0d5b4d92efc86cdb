CREATE INDEX Ticket_parentTicketSeries_parentTicketNo ON Ticket (parentTicketSeries, parentTicketNo);
