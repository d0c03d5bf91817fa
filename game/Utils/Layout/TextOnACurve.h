#pragma once

#include "engine/interface/Text.h"

namespace Utils {

/// Bends the text on its object, also after every change of it. Each kind of curve tells where a letter comes
/// to stand.
class TextOnACurve : public engine::Component {
public:
    FIELDS(TextOnACurve, engine::Component)

protected:
    /// Where a letter stood while the text was straight.
    struct Place {
        float x;      // its middle, seen from the text's pivot
        float share;  // of the way from the left edge of the text to the right one
        float drop;   // how far its line lies below the first one
        size_t lettersOfALine;
    };

    /// The way from the middle of the letter's baseline to its place on the curve.
    virtual engine::Matrix Bend(const Place& place) const = 0;

    /// After a change of the curve itself.
    void BendAgain() { isBent = false; }

private:
    void LateUpdate() override;
    void BendLetters(engine::Text& text) const;

    bool isBent = false;
};

}  // namespace Utils
