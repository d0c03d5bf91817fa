/*
 * Ties the interface to the program: makes its components known, hooks in the drawing of canvases
 * on the screen, and runs the update of each frame.
 */
#include "engine/interface/Interface.h"

#include "engine/content/Types.h"
#include "engine/draw/Drawing.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/LayoutGroup.h"
#include "engine/interface/RectMask.h"
#include "engine/interface/SafeAreaPanel.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Text.h"
#include "engine/interface/TextField.h"

namespace engine {

void Interface::Register() {
    Types::Register<RectTransform, Canvas, CanvasGroup, RectMask, Image, Text, Button, ScrollView,
                    LayoutGroup, TextField, SafeAreaPanel>("");
    Drawing::DrawnLast().Subscribe(FOREVER, Canvas::DrawOnScreen);
}

void Interface::Update() {
    // Canvases come first, because following may resize them, and groups compare sizes to see
    // whether they must arrange again.
    Canvas::FollowCameras();
    LayoutGroup::ArrangeChanged();
}

}  // namespace engine
