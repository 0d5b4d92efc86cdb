import { fileURLToPath } from 'node:url';
import { demonstrationAccounts } from './accounts/demonstration-accounts.ts';
import { registerNumbers } from './company-register/companies.ts';
import { blikCodes } from './payments/blik-bank.ts';
import { type AppServer, startAppServer } from './server/app-server.ts';
import { readSettings } from './settings.ts';
import { officeTickets } from './wallet/ticket-office.ts';
import { warsawNow } from './warsaw-time.ts';

const dist = fileURLToPath(new URL('../dist', import.meta.url));

async function startOnFreePort(port: number): Promise<AppServer> {
  try {
    return await startAppServer({ port, dist });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return startOnFreePort(port + 1);
  }
}

const { url } = await startOnFreePort(readSettings().port);
const accounts = demonstrationAccounts.map(
  ({ account: { email, password }, about }) => `  ${email}  ${password}  (${about})`,
);
const companies = registerNumbers.map(({ nip, about }) => `  ${nip}  (${about})`);
const codes = blikCodes.map(({ code, about }) => `  ${code}  (${about})`);
const soldOn = warsawNow()
  .toPlainDate()
  .toLocaleString('pl', { day: '2-digit', month: '2-digit', year: 'numeric' });
const printed = officeTickets.map(({ series, number, about }) => `  ${series} ${number}  (${about})`);

console.log(`
Kolvena is ready: ${url}

Log in as one of these travellers, or look around without an account:
${accounts.join('\n')}

Or open an account of your own. Its e-mails are here: ${url}/stand-in/mail

For an invoice, the company register answers these tax numbers:
${companies.join('\n')}

No real money is paid. By BLIK, the code decides what the bank does:
${codes.join('\n')}

These were sold at a ticket office on ${soldOn}, and can be added to the wallet:
${printed.join('\n')}

Whoever sits on a train can order a meal to their seat. Be the cook: ${url}/stand-in/kitchen

Ctrl+C stops it.
`);
