/*
 * Lays the browser's one view over an element of the interface and keeps it there. Enabling the
 * element claims the shared current, shows the view and starts passing the page's messages on.
 * While it holds the view, a late update resizes it when the element's margins have changed, and
 * disabling gives the view back.
 */
#include "framework/Native/UIWebView.h"

#include "engine/app/Screen.h"
#include "engine/interface/Canvas.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void UIWebView::SetLink(const std::string& url) {
    VarnLogger::Log(url);
    VarnInAppBrowser::Instance().OpenSubviewUrl(url);
}

void UIWebView::SetHtml(const std::string& html) {
    VarnInAppBrowser::Instance().OpenSubviewHtml(html);
}

void UIWebView::OnEnabled() {
    // Current is still the other element here, so when this one is disabled, OnDisabled leaves
    // that element's view and subscription alone.
    if (current) {
        VarnLogger::LogWarning("Only one instance can be active at the time. Disabling latest...");
        Owner().SetActive(false);
        return;
    }
    current = this;
    margins = Margins();
    VarnInAppBrowser::Instance().ShowSubview(margins);
    VarnInAppBrowser::Instance().ReceivedFromPage.Subscribe(this, &UIWebView::OnReceivedFromPage);
}

void UIWebView::OnDisabled() {
    if (current == this) {
        VarnInAppBrowser::Instance().ReceivedFromPage.Unsubscribe(this);
        VarnInAppBrowser::Instance().HideSubview();
        current = nullptr;
    }
}

void UIWebView::LateUpdate() {
    if (current == this && margins != Margins()) {
        margins = Margins();
        VarnInAppBrowser::Instance().ResizeSubview(margins);
    }
}

// Draws a box around the four corners on the screen, which also holds for a turned element. Y
// counts from the bottom: on a screen 1000 high, an element from 200 to 900 gets bottom 200 and
// top 100.
ScreenMargins UIWebView::Margins() const {
    const engine::Ref<engine::Canvas> canvas = Owner().GetInParents<engine::Canvas>();
    engine::Vec2 min(std::numeric_limits<float>::max());
    engine::Vec2 max(std::numeric_limits<float>::lowest());
    for (const engine::Vec3 corner : engine::RectOf(Owner()).WorldCorners()) {
        const engine::Vec2 point = canvas->ToScreen(corner);
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
    const engine::Vec2 screen = engine::Screen::Size();
    return {.top = static_cast<int>(screen.y - max.y),
            .bottom = static_cast<int>(min.y),
            .left = static_cast<int>(min.x),
            .right = static_cast<int>(screen.x - max.x)};
}

}  // namespace Varnholt
