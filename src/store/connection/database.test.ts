import { expect, test, vi } from 'vitest';
import { emptyDatabase } from '#test-device';
import { database } from './database';
import { connectionTo, isDamage, schemaVersion } from './sqlite-connection';

const insert = 'INSERT INTO Settings (setting_key, setting_value) VALUES (?, ?)';

async function valuesOf(key: string) {
  const rows = await database.select('SELECT setting_value FROM Settings WHERE setting_key = ?', [key]);
  return rows.map((row) => row.setting_value);
}

test('statements wait until the database is open, also when the first try to open it fails', async () => {
  vi.resetModules();
  const { database, openDatabase } = await import('./database');
  const rows = database.select('SELECT count(*) AS count FROM Settings');
  await expect(openDatabase(() => Promise.reject(new Error('taken')))).rejects.toThrow('taken');
  await openDatabase(async () => connectionTo(await emptyDatabase()));
  expect(await rows).toEqual([{ count: 0 }]);
});

test('what a failing transaction has written is gone, and its error is told', async () => {
  const failing = database.transaction(async (connection) => {
    await connection.run(insert, ['failing', '1']);
    await connection.run(insert, ['failing', '2']);
  });
  await expect(failing).rejects.toThrow('UNIQUE constraint failed');
  expect(await valuesOf('failing')).toEqual([]);
});

test('the error is told too when SQLite has rolled back by itself', async () => {
  const failing = database.transaction(async (connection) => {
    await connection.run(insert, ['full', '1']);
    await connection.run(insert.replace('INSERT', 'INSERT OR ROLLBACK'), ['full', '2']);
  });
  await expect(failing).rejects.toThrow('UNIQUE constraint failed');
  expect(await valuesOf('full')).toEqual([]);
});

test('what was on its way when SQLite rolled back by itself isn’t written alone', async () => {
  const failing = database.transaction(async (connection) => {
    await connection.run(insert, ['alone', '1']);
    await Promise.all([
      connection.run(insert.replace('INSERT', 'INSERT OR ROLLBACK'), ['alone', '2']),
      connection.run(insert, ['after it', '3']),
    ]);
  });
  await expect(failing).rejects.toThrow('UNIQUE constraint failed');
  expect(await valuesOf('after it')).toEqual([]);
  await database.run(insert, ['after it', '4']);
  expect(await valuesOf('after it')).toEqual(['4']);
});

test('nothing comes between the statements of a transaction', async () => {
  const writing = database.transaction(async (connection) => {
    await connection.run(insert, ['whole', 'half']);
    await new Promise((resolve) => setTimeout(resolve, 10));
    await connection.run("UPDATE Settings SET setting_value = 'done' WHERE setting_key = 'whole'");
  });
  expect(await valuesOf('whole')).toEqual(['done']);
  await writing;
});

test('a script that fails leaves the file at the last good version, and is run again at the next start', async () => {
  const file = await emptyDatabase();
  const version = () => file.selectValue('PRAGMA user_version');
  file.exec('CREATE TABLE Configurations (leftover TEXT)');
  expect(() => connectionTo(file)).toThrow('Error updating SQLite DB to ver 2');
  expect(version()).toBe(1);
  expect(file.selectValue('SELECT count(*) FROM Settings')).toBe(0);

  file.exec('DROP TABLE Configurations');
  connectionTo(file);
  expect(version()).toBe(schemaVersion);
});

test.each([
  ['a table that an upgrade would make', 'SELECT 1', false],
  ['a damaged schema', "UPDATE sqlite_schema SET sql = 'rubbish' WHERE name = 'Settings'", true],
])(
  'an upgrade that fails because of %s tells whether the file is damaged',
  async (_reason, statement, damaged) => {
    const file = await emptyDatabase();
    connectionTo(file);
    file.exec(`PRAGMA writable_schema=ON; ${statement}; PRAGMA writable_schema=RESET; PRAGMA user_version=1`);
    expect(() => connectionTo(file)).toThrow(
      expect.toSatisfy((error) => error.message.startsWith('Error updating') && isDamage(error) === damaged),
    );
  },
);

test('a file of a newer app is opened as it is', async () => {
  const file = await emptyDatabase();
  connectionTo(file);
  file.exec(`PRAGMA user_version=${schemaVersion + 1}`);
  await expect(connectionTo(file).select('SELECT * FROM Settings')).resolves.toEqual([]);
  expect(file.selectValue('PRAGMA user_version')).toBe(schemaVersion + 1);
});
