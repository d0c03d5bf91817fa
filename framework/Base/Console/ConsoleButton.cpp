/*
 * Keeps a tab button's warning image and error flag. Both are set before WarningChanged is raised,
 * because the console reads them in its handler.
 */
#include "framework/Base/Console/ConsoleButton.h"

namespace Varnholt {

void ConsoleButton::SetWarning(const engine::Color& color, bool isError) {
    hasError = isError;
    warningImage->color = color;
    warningImage->Owner().SetActive(true);
    WarningChanged.Raise();
}

void ConsoleButton::ClearWarning() {
    hasError = false;
    warningImage->Owner().SetActive(false);
    WarningChanged.Raise();
}

}  // namespace Varnholt
