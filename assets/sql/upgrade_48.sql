CREATE INDEX TicketSection_ticketId ON TicketSection (ticketId);
