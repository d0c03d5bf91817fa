/*
 * Hands out the registered implementation, or one shared instance that does nothing while none is
 * registered, so callers need no null check. The pointer is only borrowed.
 */
#include "framework/Base/ConsentPackage.h"

namespace Varnholt {

namespace {

ConsentPackage* registered = nullptr;

}  // namespace

ConsentPackage& ConsentPackage::Instance() {
    static ConsentPackage nothing;
    return registered ? *registered : nothing;
}

void ConsentPackage::SetImplementation(ConsentPackage& implementation) {
    registered = &implementation;
}

}  // namespace Varnholt
