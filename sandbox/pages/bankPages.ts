/*
 * Shows a bank's page for a stored permission request and takes the person's answer. The GET route
 * picks the page by whether the person is a customer. The POST route writes the outcome on the
 * request, lets the app in if the person accepted, and redirects to the app's `return.html` with
 * the outcome as the query. An outcome is set once: after that GET shows the expired page, and
 * POST repeats the same redirect.
 */
import type { FastifyInstance } from 'fastify';
import { banksLogo } from '@/foundation/pictures/bankLogos';
import { type Bank, bankById, partnerBankId } from '../country/banks';
import { fullName, nameOf } from '../country/people';
import { letIn } from '../letIn';
import { letterPage } from './letterPage';
import type { PermissionRequest } from '../State';
import type { Sandbox } from '../wire/Api';

/** Each bank's own page, on which its customer lets the app in or doesn't. */
export function bankPages(server: FastifyInstance, sandbox: Sandbox) {
  const { state, ledger, save } = sandbox;

  // The token, the bank in the path and the time all have to fit, so a request for one bank isn't
  // found under another bank's address. A path that is no number becomes `NaN`, which equals no
  // bank.
  const find = (bankId: string, request: string | undefined) =>
    state.permissionRequests.find(
      (each) => each.request === request && each.bankId === Number(bankId) && each.expires > Date.now(),
    );

  /** Only the partner bank has people who aren't its customers. */
  const isCustomer = ({ nationalId, bankId }: PermissionRequest) =>
    bankId !== partnerBankId || ledger.depositsOf(nationalId, bankId).length > 0;

  server.get<{ Params: { bankId: string }; Querystring: { request?: string } }>('/bank/:bankId', (call, reply) => {
    const bank = bankById(Number(call.params.bankId));
    const asked = find(call.params.bankId, call.query.request);
    // Without `no-store` the browser's back button could show the form again after it has been
    // answered.
    reply.type('text/html; charset=utf-8').header('Cache-Control', 'no-store');
    if (!bank || !asked || asked.outcome) return reply.code(404).send(expiredPage);
    const page = isCustomer(asked) ? permissionPage : noAccountPage;
    return reply.send(page(bank, fullName(nameOf(asked.nationalId)), asked.request));
  });

  server.post<{ Params: { bankId: string } }>('/bank/:bankId', async (call, reply) => {
    const form = new URLSearchParams(String(call.body));
    const asked = find(call.params.bankId, form.get('request') ?? undefined);
    if (!asked) return reply.code(404).type('text/html; charset=utf-8').send(expiredPage);

    // Reads the outcome when it is called, so it serves both an earlier answer and one that was
    // just set. Status 303 makes the browser follow the POST with a GET.
    const back = () => reply.redirect(`${sandbox.appAddress}/return.html?${asked.outcome}`, 303);
    // After a double press the browser shows only the second answer, which has to lead back like the first.
    if (asked.outcome) return back();
    // Has to come first: the page for people without an account sends no `answer`, which would
    // otherwise count as a refusal.
    if (!isCustomer(asked)) asked.outcome = 'errorCode=CustomerNotFoundException';
    else if (form.get('answer') !== 'accept') asked.outcome = 'errorCode=ACCESS_DENIED';
    else {
      asked.outcome = `bankId=${asked.bankId}`;
      const user = state.users.find((each) => each.nationalId === asked.nationalId)!;
      letIn(state, user, bankById(asked.bankId)!);
    }
    // Stored before the redirect, so that the outcome and the permission are kept by the time the
    // app opens again.
    await save();
    return back();
  });
}

const header = ({ name, swiftCode }: Bank) => `<header>
      <img src="${banksLogo.withoutText.light[swiftCode]}" alt="" />
      <h1>بانک ${name}</h1>
      <p class="quiet">بانک تمرینی: اینجا پول واقعی در کار نیست</p>
    </header>`;

const noAccountPage = (bank: Bank, person: string, request: string) =>
  letterPage(
    `بانک ${bank.name}`,
    `${header(bank)}
    <section>
      <p><b>${person}</b> گرامی، شما در این بانک حسابی ندارید.</p>
      <p>به Zef برگردید و همان‌جا، بدون مراجعه به شعبه، حساب باز کنید.</p>
    </section>
    <form method="post">
      <input type="hidden" name="request" value="${request}" />
      <button class="main">بازگشت به Zef</button>
    </form>`,
  );

/**
 * Takes the same arguments as `noAccountPage`, so that the route can choose between them. The form
 * has no action and posts to the address it was opened at, while the hidden field carries the
 * token, which POST reads from the body only.
 */
const permissionPage = (bank: Bank, customer: string, request: string) =>
  letterPage(
    `بانک ${bank.name}`,
    `${header(bank)}
    <section>
      <p><b>${customer}</b> گرامی، برنامهٔ Zef اجازه می‌خواهد که:</p>
      <ul>
        <li>سپرده‌ها، کارت‌ها و موجودی شما را ببیند</li>
        <li>گردش حساب‌های شما را ببیند</li>
        <li>هر بار با تایید خودتان پول جابه‌جا کند</li>
      </ul>
      <p class="quiet">این اجازه را هر وقت بخواهید می‌توانید پس بگیرید.</p>
    </section>
    <form method="post">
      <input type="hidden" name="request" value="${request}" />
      <button class="main" name="answer" value="accept">اجازه می‌دهم</button>
      <button name="answer" value="refuse">اجازه نمی‌دهم</button>
    </form>`,
  );

/**
 * Built once on loading, as it depends on no bank or person.
 */
const expiredPage = letterPage(
  'درخواست نامعتبر',
  `<header><h1>این درخواست دیگر معتبر نیست</h1></header>
  <section><p>به Zef برگردید و بانک را دوباره انتخاب کنید.</p></section>`,
);
