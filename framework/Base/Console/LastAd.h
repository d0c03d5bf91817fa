#pragma once

#include <string>

/// How the last ad of this run has ended, also when that was before a tester opened the console.
namespace Varnholt::LastAd {

/// Once, before the first ad.
void Init();

/// What the tab "Ads" says about it.
const std::string& Info();

}  // namespace Varnholt::LastAd
