ALTER TABLE TicketGroup ADD COLUMN isSeason INTEGER NOT NULL DEFAULT 0;
ALTER TABLE TicketGroup ADD COLUMN startsAt INTEGER NOT NULL DEFAULT 0;
ALTER TABLE TicketGroup ADD COLUMN endsAt INTEGER NOT NULL DEFAULT 0;
ALTER TABLE TicketGroup ADD COLUMN soldAt INTEGER NOT NULL DEFAULT 0;
ALTER TABLE TicketGroup ADD COLUMN outdated INTEGER;
UPDATE TicketGroup SET (isSeason, startsAt, endsAt, soldAt) = (
  SELECT
    max(type >= 1000),
    ifnull(min(iif(type >= 1000, validFrom, dateStart)), 9007199254740991),
    max(iif(returnedDate IS NULL, coalesce(iif(type >= 1000, validTo, dateEnd), validTo, 9007199254740991), 0)),
    ifnull(max(saleDate), 0)
  FROM Ticket LEFT JOIN TicketSection ON ticketId = Ticket.id
  WHERE groupId = TicketGroup.id AND type NOT BETWEEN 20 AND 23
);
DROP INDEX TicketGroup_userId;
CREATE INDEX TicketGroup_userId_isSeason_endsAt ON TicketGroup (userId, isSeason, endsAt);
DROP INDEX Ticket_type;
DROP INDEX Ticket_returnedDate;
DROP INDEX Ticket_validFrom;
DROP INDEX Ticket_validTo;
DROP INDEX TicketSection_dateStart;
DROP INDEX TicketSection_dateEnd;
