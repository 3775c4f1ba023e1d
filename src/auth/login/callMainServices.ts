import { Const } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Company } from '@/model/Company';
import { Credits } from '@/model/Credits';
import { System } from '@/model/System';
import { ThirdPartyClients, getThirdPartyClients } from '@/model/ThirdPartyClients';
import { User } from '@/model/User';
import { Widget, getAllWidget } from '@/model/Widget';
import { Services } from '@/services';

/** Something that the home tabs need could not be loaded. */
export class IncompleteLogin extends Error {}

/** Loads, one after another, what the home tabs need. The login is complete only when it resolves. */
export async function callMainServices(): Promise<true> {
  try {
    if (await loadStores()) return true;
  } catch (error) {
    throw new IncompleteLogin('A request failed', { cause: error });
  } finally {
    Services.settings.properties().then(
      (properties) => (System.getInstance().properties = properties),
      () => {},
    );
  }
  throw new IncompleteLogin('An answer was empty');
}

/** Fills the stores with what has come, and returns whether that was everything. */
async function loadStores() {
  const user = User.getInstance();
  const permissions = await Services.user.permissions();
  const credit = await Services.credit.status();
  const banks = await Services.bank.all();
  const clients = await getThirdPartyClients();
  await Services.settings.messages();
  const deposit = await Services.deposit.getDefault({ mobileNumber: user.mobile ?? '' });
  const widgets = await getAllWidget();

  const hasCredit = 'hasCreditWallet' in credit;
  if (hasCredit) {
    user.creditWallet = credit.hasCreditWallet;
    if (credit.hasCreditWallet) await loadCompanies();
  }
  if (deposit.depositNumber) user.defaultDeposit = deposit.depositNumber;

  user.permissions = permissions.services;
  if (permissions.services?.some(({ name }) => name === Const.permissions.widget.Omvix)) {
    // Without the partners' services the app is still good for everything else.
    Widget.getInstance().widgets = (widgets?.widgets ?? []).map((widget) => ({ ...widget, reload: true }));
  }

  Banks.getInstance().setBanks(
    (banks.banks ?? []).map(
      (bank) =>
        new Bank(
          bank.id,
          bank.swiftCode,
          bank.name,
          bank.depositNumberFormat,
          bank.ticketLength,
          bank.ticketTtl,
          bank.active,
          bank.authorizationMethod,
        ),
    ),
  );

  if (clients) ThirdPartyClients.getInstance().clients = clients.clients;
  return hasCredit && permissions.services !== undefined && banks.banks !== undefined;
}

async function loadCompanies() {
  const { companyList } = await Services.credit.companies({ fetchLogo: true });
  Credits.getInstance().componies = companyList.map(
    (company) =>
      new Company(
        company.id,
        company.name,
        0,
        company.logo,
        company.profileColor,
        company.darkLogo,
        company.withdrawEnabled,
        company.withdrawCommissionFactor,
        company.darkProfileColor,
      ),
  );
}
