CREATE INDEX TicketGroup_ticketSeries_ticketNo ON TicketGroup (ticketSeries, ticketNo);
