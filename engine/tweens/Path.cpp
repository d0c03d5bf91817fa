/*
 * Builds a way out of cubic curves and moves a transform along it at an even pace. The constructor
 * turns the points into legs and measures them in small steps; At uses these lengths to turn a
 * share of the whole way into a leg and a place on it. Follow builds its path only in Begin, when
 * the start is known.
 */
#include "engine/tweens/Path.h"

#include "engine/objects/Transform.h"

namespace engine {

namespace {

constexpr int STEPS = 10;  // measured points of a leg

struct Follow final : Tween::Motion {
    Follow(Transform& transform, std::vector<Vec3> points, PathMove move)
        : transform(transform), points(std::move(points)), move(move) {}

    void Begin() override {
        const Vec3 start = move.isLocal ? transform.LocalPosition() : transform.Position();
        path = Path(start, points, move.kind, move.isClosed);
    }

    void Apply(float share) override {
        const Vec3 place = path.At(share);
        move.isLocal ? transform.SetLocalPosition(place) : transform.SetPosition(place);
        if (move.isFacingAlong) {
            // Near the end nothing is left ahead, so both points stay back: with a look of 0.01,
            // share 1 compares the places at 0.99 and 1.
            const float ahead = std::min(share + move.lookAhead, 1.0f);
            FaceAlong(path.At(ahead) - path.At(ahead - move.lookAhead));
        }
    }

    // Turns half round instead of tilting past upright: a way of (-1, 1) gives 180 degrees about y
    // and a slope of 45. A way without x and y has no direction, so the last facing stays.
    void FaceAlong(Vec3 way) {
        if (way.x == 0 && way.y == 0) {
            return;
        }
        const bool isToTheLeft = way.x < 0;
        const float slope = glm::degrees(std::atan2(way.y, std::abs(way.x)));
        const Vec3 angles(0, isToTheLeft ? 180 : 0, slope);
        move.isLocal ? transform.SetLocalEuler(angles) : transform.SetEuler(angles);
    }

    Transform& transform;
    std::vector<Vec3> points;
    PathMove move;
    Path path{Vec3(0), {}, PathKind::Straight};
};

}  // namespace

Vec3 Path::Leg::At(float t) const {
    const float rest = 1 - t;
    return from * (rest * rest * rest) + fromHandle * (3 * rest * rest * t) + toHandle * (3 * rest * t * t) +
           to * (t * t * t);
}

Path::Path(Vec3 start, const std::vector<Vec3>& points, PathKind kind, bool isClosed) {
    if (kind == PathKind::Handles) {
        for (size_t i = 0; i + 2 < points.size(); i += 3) {
            legs.push_back({legs.empty() ? start : legs.back().to, points[i + 1], points[i + 2], points[i]});
        }
        if (isClosed && !legs.empty()) {
            legs.push_back({legs.back().to, legs.back().to, start, start});
        }
    } else {
        std::vector<Vec3> places{start};
        places.insert(places.end(), points.begin(), points.end());
        AddLegs(places, kind == PathKind::Smooth, isClosed);
    }
    if (legs.empty()) {
        // Without a usable point one leg of no length remains, because At and Points need at least
        // one.
        legs.push_back({start, start, start, start});
    }
    lengths = {0};
    const std::vector<Vec3> measured = Points(STEPS);
    for (size_t i = 1; i < measured.size(); ++i) {
        lengths.push_back(lengths.back() + glm::distance(measured[i - 1], measured[i]));
    }
}

void Path::AddLegs(const std::vector<Vec3>& places, bool isSmooth, bool isClosed) {
    const int count = static_cast<int>(places.size());
    // Beyond an open end the way goes on as it came.
    const auto place = [&](int i) {
        if (isClosed) {
            return places[static_cast<size_t>((i + count) % count)];
        }
        // For places 0 and 3, index -1 gives 0 + 0 - 3 = -3; an index inside gives the place
        // itself.
        const int inside = std::clamp(i, 0, count - 1);
        const int mirrored = std::clamp(2 * inside - i, 0, count - 1);
        const Vec3 end = places[static_cast<size_t>(inside)];
        return end + end - places[static_cast<size_t>(mirrored)];
    };
    for (int i = 0; i < (isClosed ? count : count - 1); ++i) {
        const Vec3 from = place(i);
        const Vec3 to = place(i + 1);
        // A smooth leg leaves a place in the direction from one neighbour to the other, just as
        // the leg before arrived there, so no corner shows. A third of that makes the handle: at 3
        // between 0 and 9 it is 4.5 / 3 = 1.5 long.
        const Vec3 leaving = isSmooth ? (to - place(i - 1)) / 2.0f : to - from;
        const Vec3 arriving = isSmooth ? (place(i + 2) - from) / 2.0f : to - from;
        legs.push_back({from, from + leaving / 3.0f, to - arriving / 3.0f, to});
    }
}

std::vector<Vec3> Path::Points(int steps) const {
    std::vector<Vec3> points{legs.front().from};
    for (const Leg& leg : legs) {
        for (int i = 1; i <= steps; ++i) {
            points.push_back(leg.At(static_cast<float>(i) / static_cast<float>(steps)));
        }
    }
    return points;
}

Vec3 Path::At(float share) const {
    const float length = Clamp01(share) * lengths.back();
    // Taking the first measured point beyond the length skips points that lie on one spot, so the
    // division below has no zero under it. For straight legs of 10 and 30 at share 0.5, length 20
    // lies a third of the way from 19 to 22; that makes 13.33 steps, or leg 1 at 0.33.
    const auto next = std::ranges::upper_bound(lengths, length);
    if (next == lengths.end()) {
        return legs.back().to;
    }
    const float before = *(next - 1);
    const float steps = static_cast<float>(next - lengths.begin() - 1) + (length - before) / (*next - before);
    const float place = steps / STEPS;
    const auto leg = std::min(static_cast<size_t>(place), legs.size() - 1);
    return legs[leg].At(place - static_cast<float>(leg));
}

Tween TweenPath(Transform& transform, std::vector<Vec3> points, float duration, PathMove move) {
    return Tween::Make(&transform, duration, std::make_unique<Follow>(transform, std::move(points), move));
}

}  // namespace engine
