#pragma once

#include <filesystem>
#include <optional>

/// Puts another game in the place of the present one. The other one is made whole beside the data folder
/// first. Until it stands there nothing has changed; from then on the exchange is certain, since the next
/// start finishes one that broke off.
namespace Varnholt::GameExchange {

/// Makes the next game from a folder that holds one, or for a new player. Throws when that fails or there is
/// no save in it; then the present game stays.
void Prepare(const std::optional<std::filesystem::path>& source);

/// Exchanges the files, if a game is prepared. The store must be made to read them afterwards.
void Finish();

}  // namespace Varnholt::GameExchange
