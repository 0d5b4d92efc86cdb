CREATE INDEX TicketDescription_ticketSeries_ticketNo ON TicketDescription (ticketSeries, ticketNo);
