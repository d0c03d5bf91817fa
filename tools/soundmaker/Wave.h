#pragma once

#include <optional>
#include <string_view>

#include "tools/soundmaker/Source.h"

namespace SoundMaker {

/// The plain waves that synthesisers are built from: "sine", "triangle", "saw", "square" and "noise".
class Wave : public Source {
public:
    enum class Form { Sine, Triangle, Saw, Square, Noise };

    explicit Wave(Form form) : form(form) {}

    static std::optional<Form> ParseForm(std::string_view name);

    Samples Make(const Tone& tone, Random& random) const override;
    double RingTime(double) const override { return FOR_EVER; }

private:
    Form form;
};

}  // namespace SoundMaker
