#pragma once

namespace Varnholt {

/// Base of a service that a build may bring of its own, by deriving from it and registering that. Until then
/// the stand-in answers.
template <class Service, class StandIn = Service>
class Replaceable {
public:
    static Service& Instance() {
        static StandIn standIn;
        return registered ? *registered : standIn;
    }

    /// Before the service is first used.
    static void SetImplementation(Service& implementation) { registered = &implementation; }
    /// Whether the build has one of its own.
    static bool IsReplaced() { return registered; }

private:
    static inline Service* registered = nullptr;
};

}  // namespace Varnholt
