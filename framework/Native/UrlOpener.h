#pragma once

#include <string>

/// Opens a page in the browser inside the application. Without a connection a page that comes with the game
/// stands in for it and leads on to it later.
namespace Varnholt::UrlOpener {

/// Does nothing while a page is open.
void Show(const std::string& url);

}  // namespace Varnholt::UrlOpener
