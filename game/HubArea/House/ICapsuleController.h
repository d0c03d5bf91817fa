#pragma once

namespace HubArea::House {

class CapsuleHandler;

/// A capsule as its spot and the house know it, whatever is in it.
class ICapsuleController {
public:
    virtual ~ICapsuleController() = default;

    virtual int SpotId() const = 0;
    /// From its first use on.
    virtual CapsuleHandler& Handler() = 0;
    /// Whether taps may open it by now.
    virtual bool IsReady() const = 0;
    virtual void UpdateManually() = 0;
};

}  // namespace HubArea::House
