/*
 * Moves particles and writes them as quads. LateUpdate advances a system: what flies is moved
 * first, then the step is cut at the ends of loops, and bursts and rate are turned into new
 * particles. Positions and velocities are kept in one space, which is the world, the object or a
 * given transform; one matrix leads into it at birth, another out of it for bounds and drawing.
 * Play, Stop, Clear and SetSpace reach the whole subtree, while advancing and drawing concern one
 * system.
 */
#include "engine/effects/ParticleSystem.h"

#include <numbers>

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/draw/DrawList.h"
#include "engine/objects/Transform.h"

namespace engine {

namespace {

constexpr float TURN = 2 * std::numbers::pi_v<float>;
constexpr float PREWARM_STEP = 0.05f;
constexpr float LONGEST_PREWARM = 60;
constexpr float SHORTEST_LOOP = 0.01f;

float Pick(Vec2 range) {
    return Random::Between(range.x, range.y);
}

// Calls the function for every system on the object and below it.
template <class Function>
void ForEachSystem(const Object& object, const Function& function) {
    if (auto* system = object.Get<ParticleSystem>()) {
        function(*system);
    }
    for (const auto& child : object.Children()) {
        ForEachSystem(*child, function);
    }
}

struct Way {
    Vec2 start{0};
    Vec2 direction{0};
};

// The turn, from 0 to 1, tells which of all possible ways it takes.
Way PickWay(const Emitter& emitter, float turn) {
    // Counted from straight up, clockwise.
    const auto towards = [](float turns) { return Vec2(std::sin(turns * TURN), std::cos(turns * TURN)); };
    // A turn of 0.5 leads straight up. With a spread of 90 the turns from 0 to 1 cover the ways
    // from -45 to 45 degrees.
    const Vec2 fanned = towards((turn - 0.5f) * emitter.spread / 360);
    if (emitter.shape == EmitterShape::Box) {
        return {Vec2(Random::Between(-0.5f, 0.5f), Random::Between(-0.5f, 0.5f)) * emitter.size, fanned};
    }
    const bool isOutward = emitter.spread >= 360;
    // At a full spread the start lies on the side towards which the particle flies, so that it
    // leads away from the middle. A narrower fan starts anywhere on the shape.
    const Vec2 side = isOutward ? fanned : towards(Random::Unit());
    // The root spreads the starts evenly over the disc: a quarter of them fall within half the
    // radius, which holds a quarter of the area.
    const float distance = emitter.shape == EmitterShape::Ring ? 1 : std::sqrt(Random::Unit());
    return {side * distance * emitter.radius, fanned};
}

}  // namespace

void ParticleSystem::Play() {
    ForEachSystem(Owner(), [](ParticleSystem& each) { each.PlayAlone(); });
}

void ParticleSystem::Stop() {
    ForEachSystem(Owner(), [](ParticleSystem& each) { each.StopAlone(); });
}

void ParticleSystem::Clear() {
    ForEachSystem(Owner(), [](ParticleSystem& each) { each.particles.clear(); });
}

void ParticleSystem::SetSpace(Transform* newSpace) {
    // Particles in flight keep their numbers, which are read in the new space from now on.
    ForEachSystem(Owner(), [=](ParticleSystem& each) { each.space = newSpace; });
}

bool ParticleSystem::HasStopped() const {
    bool hasStopped = true;
    ForEachSystem(Owner(), [&](const ParticleSystem& each) {
        hasStopped = hasStopped && !each.isEmitting && each.particles.empty();
    });
    return hasStopped;
}

void ParticleSystem::PlayAlone() {
    if (isEmitting || !IsEnabled() || !Owner().IsActive()) {
        return;
    }
    isEmitting = true;
    isNoticeDue = true;
    // Time runs from below zero up to the first particle, and EmitUntil counts the rate only from
    // zero on.
    time = -delay;
    owedParticles = 0;
    particles.reserve(static_cast<size_t>(std::max(0, limit)));
    if (isPrewarmed && isLooping) {
        // Runs through one loop in small steps before the first frame, about 40 of them for a loop
        // of 2 seconds. The cap bounds the work for very long loops, and timeScale plays no part
        // here.
        for (float passed = 0; passed < std::min(duration, LONGEST_PREWARM); passed += PREWARM_STEP) {
            Advance(PREWARM_STEP);
        }
    }
}

void ParticleSystem::OnEnabled() {
    if (isPlayingAtOnce) {
        PlayAlone();
    }
}

void ParticleSystem::OnDisabled() {
    isEmitting = false;
    // A system that is switched off drops its notice, so Stopped is not raised for it.
    isNoticeDue = false;
    particles.clear();
}

void ParticleSystem::LateUpdate() {
    if (isEmitting || !particles.empty()) {
        Advance(Time::Delta() * timeScale);
    }
    // HasStopped looks below as well, so a parent's notice waits for its children. The flag falls
    // before the event is raised, since a listener may call Play, which sets it again.
    if (isNoticeDue && HasStopped()) {
        isNoticeDue = false;
        Stopped.Raise();
    }
}

void ParticleSystem::Advance(float seconds) {
    // Moving comes before emitting: new particles are born with their age and way within this step
    // already counted, and would otherwise get it twice.
    Move(seconds);
    if (isEmitting) {
        EmitFor(seconds);
    }
}

void ParticleSystem::Move(float seconds) {
    const Matrix toSpace = ToSpace();
    // The zero as fourth part leaves out the translation. Gravity and drift follow the axes and
    // the scale of the object.
    const Vec3 gained = Vec3(toSpace * Vec4(0, -gravity * seconds, 0, 0));
    const Vec3 carried = Vec3(toSpace * Vec4(drift * seconds, 0));
    // An exponential makes the fading independent of the frame rate: two steps of half a second
    // keep as much speed as one of a whole second.
    const float kept = std::exp(-drag * seconds);
    for (Particle& each : particles) {
        each.age += seconds;
        each.velocity = (each.velocity + gained) * kept;
        // Drift goes straight into the position and not into the velocity, so drag does not slow
        // it and stretch does not see it.
        each.position += each.velocity * seconds + carried;
        each.angle += each.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& each) { return each.age >= each.lifetime; });
}

void ParticleSystem::EmitFor(float seconds) {
    // The lower bound keeps the loop below from running forever when the duration is 0.
    const float loop = std::max(duration, SHORTEST_LOOP);
    float end = time + seconds;
    // With a loop of 1, a time of 0.9 and a step of 0.25, it emits up to 1, starts again at 0 and
    // goes on to 0.15. A system that does not loop ends here.
    while (isEmitting && end >= loop) {
        EmitUntil(loop);
        isEmitting = isLooping;
        time = 0;
        end -= loop;
    }
    if (isEmitting) {
        EmitUntil(end);
        time = end;
    }
}

void ParticleSystem::EmitUntil(float end) {
    for (const Burst& burst : bursts) {
        // The start counts and the end does not, so that a burst on the border of two steps comes
        // once. One at or after the end of the loop never comes.
        if (burst.time >= time && burst.time < end) {
            // The particles of a burst share out the ways among them, so that they do not clump.
            const int count = std::min(limit, static_cast<int>(std::lround(Pick(burst.count))));
            for (int i = 0; i < count; ++i) {
                // In a burst of 4 the second particle draws its turn between 0.25 and 0.5.
                Emit(0, (static_cast<float>(i) + Random::Unit()) / static_cast<float>(count));
            }
        }
    }
    // The fraction is carried over to the next step. At a rate of 10, a step of 0.25 seconds owes
    // 2.5: two are born, aged 0.15 and 0.05, and 0.5 stays owed.
    owedParticles += rate * std::max(0.0f, end - std::max(0.0f, time));
    owedParticles = std::min(owedParticles, static_cast<float>(limit));  // there is no room for more
    while (owedParticles >= 1) {
        owedParticles -= 1;
        Emit(owedParticles / rate, Random::Unit());
    }
}

void ParticleSystem::Emit(float age, float turn) {
    if (static_cast<int>(particles.size()) >= limit) {
        return;
    }
    const Way way = PickWay(emitter, turn);
    const Matrix toSpace = ToSpace();
    const Vec3 velocity = emitter.rotation * Vec3(way.direction * Pick(speed), 0);
    Particle& made = particles.emplace_back();
    made.velocity = Vec3(toSpace * Vec4(velocity, 0));
    // The position takes the translation along, the velocity above does not. The age then moves it
    // as far as it has flown since its birth within the step.
    made.position = Vec3(toSpace * Vec4(emitter.rotation * Vec3(way.start, 0), 1)) + made.velocity * age;
    made.age = age;
    made.lifetime = Pick(lifetime);
    made.size = Pick(size);
    made.angle = Pick(angle);
    made.spin = Pick(spin);
    made.tumble = Pick(tumble);
    made.chance = Random::Unit();
    made.color =
        colors.empty() ? WHITE : colors[static_cast<size_t>(Random::Below(static_cast<int>(colors.size())))];
    made.texture = Random::Below(static_cast<int>(textures.size()));
}

// In all three cases this matrix times that of ToSpace gives the world matrix of the object.
// Change both together, or particles are born in the wrong place.
Matrix ParticleSystem::SpaceToWorld() const {
    if (space) {
        return space->WorldMatrix();
    }
    return isAttached ? GetTransform().WorldMatrix() : Matrix(1);
}

Matrix ParticleSystem::ToSpace() const {
    if (space) {
        return glm::inverse(space->WorldMatrix()) * GetTransform().WorldMatrix();
    }
    return isAttached ? Matrix(1) : GetTransform().WorldMatrix();
}

Bounds ParticleSystem::WorldBounds() const {
    if (particles.empty()) {
        return {GetTransform().Position(), GetTransform().Position()};
    }
    const Matrix toWorld = SpaceToWorld();
    const Vec3 reach(size.y * std::abs(GetTransform().WorldScale().y) + sway.x);
    // Starts inside out, so that the first particle sets both corners.
    Bounds bounds{Vec3(std::numeric_limits<float>::max()), Vec3(std::numeric_limits<float>::lowest())};
    for (const Particle& each : particles) {
        const Vec3 place = Vec3(toWorld * Vec4(each.position, 1));
        bounds.min = glm::min(bounds.min, place - reach);
        bounds.max = glm::max(bounds.max, place + reach);
    }
    return bounds;
}

void ParticleSystem::Draw(DrawList& list, const Camera&) {
    const Vec3 scale = GetTransform().WorldScale();
    // A flat object shows nothing, and WriteQuad divides by the squared lengths of both axes.
    if (scale.x == 0 || scale.y == 0) {
        return;
    }
    const Quaternion rotation = GetTransform().Rotation();
    const Plane plane{SpaceToWorld(), rotation * Vec3(scale.x, 0, 0), rotation * Vec3(0, scale.y, 0)};
    // One call of AddQuads takes one picture and needs the number of quads beforehand, hence a
    // count and a second pass for each texture. Particles whose index lies past a shortened list
    // are not drawn.
    for (int texture = 0; texture < std::max(1, static_cast<int>(textures.size())); ++texture) {
        const auto isOfTexture = [&](const Particle& each) { return each.texture == texture; };
        const auto count = static_cast<int>(std::ranges::count_if(particles, isOfTexture));
        if (count == 0) {
            continue;
        }
        const Texture* picture = textures.empty() ? nullptr : textures[static_cast<size_t>(texture)].get();
        const float aspect = picture ? picture->Size().x / picture->Size().y : 1;
        Vertex* corners = list.AddQuads(picture, count, isGlowing ? Blend::Add : Blend::Normal);
        for (const Particle& each : particles) {
            if (isOfTexture(each)) {
                WriteQuad(each, plane, aspect, corners);
                corners += 4;
            }
        }
    }
}

void ParticleSystem::WriteQuad(const Particle& particle, const Plane& plane, float aspect,
                               Vertex* corners) const {
    const float share = particle.age / particle.lifetime;
    float height = particle.size * ValueAt(sizeOverLife, share);
    // The cosine narrows the quad and turns it over: at a tumble of 1 it is an edge after 0.25
    // seconds and mirrored at full width after 0.5. The width is taken before the stretch, which
    // only lengthens.
    const float width = height * aspect * std::cos(TURN * particle.tumble * particle.age);
    float angle = glm::radians(particle.angle);
    if (stretch > 0) {
        const Vec3 velocity = Vec3(plane.toWorld * Vec4(particle.velocity, 0));
        // Measures the velocity in lengths of the object's axes, which takes its scale out: 4
        // along an axis of length 2 gives 2.
        const Vec2 way(glm::dot(velocity, plane.right) / glm::dot(plane.right, plane.right),
                       glm::dot(velocity, plane.up) / glm::dot(plane.up, plane.up));
        // Flying up adds nothing; flying right adds -90 degrees, which lays the picture's top to
        // the right.
        angle += std::atan2(-way.x, way.y);
        height *= 1 + stretch * glm::length(way);
    }
    // Chance gives each its own side and strength: with a sway of 2, a chance of 0.75 swings by 1
    // at most and 0.5 not at all. The swing is only drawn, never added to the position.
    const float swing = (2 * particle.chance - 1) * sway.x * std::sin(TURN * sway.y * particle.age);
    const Vec3 centre = Vec3(plane.toWorld * Vec4(particle.position, 1)) + plane.right * swing;
    const Vec3 across = (plane.right * std::cos(angle) + plane.up * std::sin(angle)) * (width / 2);
    const Vec3 along = (plane.up * std::cos(angle) - plane.right * std::sin(angle)) * (height / 2);
    Color tint = particle.color * color * ColorAt(colorOverLife, share);
    tint.a *= ValueAt(alphaOverLife, share);
    corners[0] = {centre - across - along, {0, 1}, tint};
    corners[1] = {centre - across + along, {0, 0}, tint};
    corners[2] = {centre + across + along, {1, 0}, tint};
    corners[3] = {centre + across - along, {1, 1}, tint};
}

}  // namespace engine
