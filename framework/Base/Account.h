#pragma once

#include <string>

#include "engine/base/Enums.h"

namespace Varnholt {

/// The companies that the studio's applications are published under.
enum class Account { Varnholt, Tessbrook, Corvessa, Halvanta };
ENUM_NAMES(Account, Varnholt, Tessbrook, Corvessa, Halvanta)

/// Whose application this is, told by its identifier.
Account AccountOf(const std::string& bundleId);

/// The address of the page that tells what the company does with its players' data.
std::string PrivacyPolicyOf(Account account);

}  // namespace Varnholt
