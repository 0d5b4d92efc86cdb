CREATE TABLE Settings (
  setting_key TEXT NOT NULL,
  setting_value TEXT NOT NULL,
  user_id INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (setting_key, user_id)
) WITHOUT ROWID;
