#include "engine/skeleton/Animation.h"

#include <unordered_map>

#include "engine/skeleton/Skeleton.h"

namespace engine {

namespace {

constexpr float ROWS_PER_SECOND = 60;

// From what a movement tells about rest to the value itself.
float ToValue(const SkeletonData& data, size_t place, float told) {
    const int i = static_cast<int>(place);
    return data.layout.IsScale(i)  ? data.rest[place] * told
           : data.layout.IsBone(i) ? data.rest[place] + told
                                   : told;
}

}  // namespace

const Animation::Table& Animation::GetTable() const {
    if (!table) {
        table = std::make_unique<const Table>(MakeTable());
    }
    return *table;
}

Animation::Table Animation::MakeTable() const {
    Table made;
    made.rowCount = 1 + static_cast<size_t>(std::ceil(Length() * ROWS_PER_SECOND - 0.01f));
    std::vector<Moment> moments;
    std::vector<char> isMoved(data.rest.size());
    for (size_t row = 0; row < made.rowCount; ++row) {
        const float share =
            made.rowCount > 1 ? static_cast<float>(row) / static_cast<float>(made.rowCount - 1) : 0;
        moments.push_back(movement->At(data, Length() * share));
        std::ranges::transform(isMoved, moments.back().isTold, isMoved.begin(), std::bit_or());
    }

    const auto take = [&](auto isWanted) {
        for (size_t place = 0; place < isMoved.size(); ++place) {
            if (isMoved[place] && isWanted(static_cast<int>(place))) {
                made.places.push_back(place);
            }
        }
        return made.places.size();
    };
    const PoseLayout& layout = data.layout;
    made.turns = take([&](int place) { return layout.IsTurn(place); });
    made.numbers = take([&](int place) { return !layout.IsTurn(place) && !layout.IsChoice(place); });
    take([&](int place) { return layout.IsChoice(place); });

    const size_t width = made.places.size();
    for (const Moment& moment : moments) {
        for (const size_t place : made.places) {
            made.values.push_back(ToValue(data, place, moment.values[place]));
        }
    }
    // A cycle that ends a full turn away from its beginning turns on, not back.
    for (size_t i = width; i < made.values.size(); ++i) {
        if (i % width < made.turns) {
            const float last = made.values[i - width];
            made.values[i] = last + std::remainder(made.values[i] - last, 360.0f);
        }
    }
    return made;
}

size_t Animation::NextTurn(size_t& ownTurns) const {
    // Otherwise each visit to a place would begin with the same form.
    static std::unordered_map<std::string, size_t> commonTurns;
    return hasCommonTurns ? commonTurns[data.Path() + ':' + name]++ : ownTurns++;
}

void Animation::Reset(Skeleton& skeleton) const {
    if (&skeleton.Data() != &data) {
        throw std::logic_error(
            fmt::format("The animation {} is not one of {}", name, skeleton.Data().Path()));
    }
    for (const size_t place : GetTable().places) {
        skeleton.pose[place] = data.rest[place];
    }
}

float Animation::FindRow(float time) const {
    return Length() > 0 ? Clamp01(time / Length()) * static_cast<float>(GetTable().rowCount - 1) : 0;
}

void Animation::Apply(float time, float share, bool isBlending, const std::vector<float>& below,
                      std::vector<float>& pose) const {
    const auto& [places, turns, numbers, rowCount, values] = GetTable();
    const float exactRow = FindRow(time);
    const auto row = static_cast<size_t>(exactRow);
    const float rest = exactRow - static_cast<float>(row);
    const float* from = GetTable().RowAt(row);
    const float* to = GetTable().RowAt(std::min(row + 1, rowCount - 1));
    for (size_t i = 0; i < numbers; ++i) {
        float way = Lerp(from[i], to[i], rest) - below[places[i]];
        if ((isBlending || share < 1) && i < turns) {
            way = std::remainder(way, 360.0f);
        }
        pose[places[i]] += way * share;
    }
}

void Animation::ApplyChoices(float time, std::vector<float>& pose) const {
    const Table& known = GetTable();
    const float* row = known.RowAt(static_cast<size_t>(FindRow(time)));
    for (size_t i = known.numbers; i < known.places.size(); ++i) {
        pose[known.places[i]] = row[i];
    }
}

}  // namespace engine
