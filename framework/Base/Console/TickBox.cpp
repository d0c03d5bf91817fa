/*
 * A click flips the tick first, then Changed reports the new state.
 */
#include "framework/Base/Console/TickBox.h"

namespace Varnholt {

void TickBox::OnCreated() {
    button->Clicked.Subscribe(this, [this] {
        SetTicked(!IsTicked());
        Changed.Raise(IsTicked());
    });
}

}  // namespace Varnholt
