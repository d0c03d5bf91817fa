#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/Native/VarnInAppBrowser.h"

namespace Varnholt {

/// An element of the interface that the browser's view is laid over. There is one view, so only one of them
/// can be active; the next one switches its object off again.
class UIWebView : public engine::Component {
public:
    engine::Event<void(const std::string& text)> ReceivedJsValue;

    void SetLink(const std::string& url);
    void SetHtml(const std::string& html);

    FIELDS(UIWebView, engine::Component)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void LateUpdate() override;
    ScreenMargins Margins() const;
    void OnReceivedFromPage(const std::string& text) { ReceivedJsValue.Raise(text); }

    static inline engine::Ref<UIWebView> current;

    ScreenMargins margins;  // as they were last shown
};

}  // namespace Varnholt
