CREATE INDEX TicketTraveler_ticketId ON TicketTraveler (ticketId);
