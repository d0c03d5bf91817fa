#include "framework/Base/Console/Types.h"

#include "engine/content/Types.h"
#include "framework/Base/Console/ConfirmationDialogPopup.h"
#include "framework/Base/Console/ConsoleController.h"

void Varnholt::RegisterConsoleTypes() {
    engine::Types::Register<ConsoleController, Console, ConsoleButton, ContentText, LogEntry,
                            ConfirmationDialogPopup>("Varnholt");
}
