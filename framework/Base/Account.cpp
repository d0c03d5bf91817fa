/*
 * Finds the company behind an application's identifier, and that company's privacy page, in the
 * settings entry "accounts". The list is read at the first question and kept for the rest of the
 * run.
 */
#include "framework/Base/Account.h"

#include "engine/files/Settings.h"

namespace Varnholt {

namespace {

struct AccountSettings {
    Account account{};
    std::string beginning;                  // of the identifiers of its applications
    std::vector<std::string> applications;  // those that begin otherwise
    std::string privacyPolicy;

    FIELDS(AccountSettings, engine::NoBase, account, beginning, applications, privacyPolicy)
};

struct AllAccounts {
    std::vector<AccountSettings> list;

    FIELDS(AllAccounts, engine::NoBase, list)
};

const std::vector<AccountSettings>& Accounts() {
    static const AllAccounts accounts = engine::Settings::Read<AllAccounts>("accounts");
    return accounts.list;
}

}  // namespace

Account AccountOf(const std::string& bundleId) {
    for (const AccountSettings& each : Accounts()) {
        if (std::ranges::find(each.applications, bundleId) != each.applications.end()) {
            return each.account;
        }
    }
    // Comes after a full pass over the listed applications, so one that a company lists wins even
    // if its identifier begins like another company's. An empty beginning is skipped, since every
    // string starts with it.
    for (const AccountSettings& each : Accounts()) {
        if (!each.beginning.empty() && bundleId.starts_with(each.beginning)) {
            return each.account;
        }
    }
    return Account::Varnholt;
}

// Empty for a company without an entry.
std::string PrivacyPolicyOf(Account account) {
    const auto found = std::ranges::find(Accounts(), account, &AccountSettings::account);
    return found == Accounts().end() ? "" : found->privacyPolicy;
}

}  // namespace Varnholt
