#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/effects/Keys.h"

namespace engine {

struct Vertex;

enum class EmitterShape { Disc, Ring, Box };
ENUM_NAMES(EmitterShape, Disc, Ring, Box)

/// Where particles come into being, and which way they fly first.
struct Emitter {
    EmitterShape shape{};
    float radius = 0;    // of a disc or ring
    Vec2 size{0};        // of a box
    float spread = 360;  // how far the ways fan out, in degrees; 360 leads away from the middle
    Quaternion rotation = NO_ROTATION;  // of shape and ways; without it the ways lead upwards

    FIELDS(Emitter, NoBase, shape, radius, size, spread, rotation)
};

/// Some particles at one moment.
struct Burst {
    float time = 0;  // since the system began to play
    Vec2 count{10, 10};
    FIELDS(Burst, NoBase, time, count)
};

/// Many small pictures that fly for a while: sparks, smoke, confetti. They lie in the plane of their object
/// and are stretched with it. Pairs of numbers are ranges from which every particle draws its own. All
/// settings may be changed while it plays.
class ParticleSystem : public Renderer {
public:
    bool isPlayingAtOnce = false;  // begins as soon as its object is active
    bool isLooping = false;
    bool isPrewarmed = false;  // a looping one begins as if it had been playing for a while
    bool isAttached = false;   // its particles move along with the object
    float delay = 0;           // before the first particle
    float duration = 1;        // how long particles come, or one loop
    float timeScale = 1;

    float rate = 0;  // particles a second
    std::vector<Burst> bursts;
    int limit = 200;
    Emitter emitter;

    std::vector<AssetRef<Texture>> textures;  // each particle has one of them
    std::vector<Color> colors;                // and one of these
    Color color = WHITE;                      // tints all of them
    bool isGlowing = false;                   // adds its light to what lies below

    Vec2 lifetime{1, 1};  // seconds
    Vec2 speed{1, 1};
    Vec2 size{1, 1};    // height of the picture
    Vec2 angle{0, 0};   // degrees
    Vec2 spin{0, 0};    // degrees a second
    Vec2 tumble{0, 0};  // turns a second about its own upright, as falling paper does

    float gravity = 0;  // speed that it gains downwards in a second
    float drag = 0;     // how fast its speed fades; at 1 two thirds are gone after a second
    Vec3 drift{0};      // speed that all have on top
    Vec2 sway{0};       // how far it swings to the sides, and how often a second
    float stretch = 0;  // how much longer it is for each unit of speed; its angle then counts from its way

    Keys sizeOverLife;
    Keys alphaOverLife;
    std::vector<Color> colorOverLife;  // evenly from birth to end

    /// Sets this system and all below it going. Nothing happens to one that is still giving off particles or
    /// is switched off.
    void Play();
    /// No new particles; those that fly finish their way. Holds for this system and all below it.
    void Stop();
    /// Takes away all particles at once, here and below.
    void Clear();

    /// Play and Stop for this system alone.
    void PlayAlone();
    void StopAlone() { isEmitting = false; }

    /// Whether nothing comes any more and the last particle is gone, here and below.
    bool HasStopped() const;
    /// Raised when that is so after it has played.
    Event<void()> Stopped;

    bool IsEmitting() const { return isEmitting; }
    int Count() const { return static_cast<int>(particles.size()); }

    /// Lets the particles of this system and all below it move along with something else; none for the usual
    /// way.
    void SetSpace(Transform* newSpace);

    Bounds WorldBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

    FIELDS(ParticleSystem, Renderer, isPlayingAtOnce, isLooping, isPrewarmed, isAttached, delay, duration,
           timeScale, rate, bursts, limit, emitter, textures, colors, color, isGlowing, lifetime, speed, size,
           angle, spin, tumble, gravity, drag, drift, sway, stretch, sizeOverLife, alphaOverLife,
           colorOverLife)

private:
    struct Particle {
        Vec3 position;  // in the space in which the particles move
        Vec3 velocity;
        float age;
        float lifetime;
        float size;
        float angle;
        float spin;
        float tumble;
        float chance;  // from 0 to 1, so that no two do the same
        Color color;
        int texture;
    };

    void OnEnabled() override;
    void OnDisabled() override;
    void LateUpdate() override;

    void Advance(float seconds);
    void Move(float seconds);
    void EmitFor(float seconds);
    void EmitUntil(float end);
    void Emit(float age, float turn);

    /// From the space in which the particles move to the world, and from the object to that space.
    Matrix SpaceToWorld() const;
    Matrix ToSpace() const;

    /// What all quads of one picture share.
    struct Plane {
        Matrix toWorld;
        Vec3 right;  // as long as the object is large
        Vec3 up;
    };
    void WriteQuad(const Particle& particle, const Plane& plane, float aspect, Vertex* corners) const;

    Ref<Transform> space;
    std::vector<Particle> particles;
    bool isEmitting = false;
    bool isNoticeDue = false;
    float time = 0;  // since it began to play, or since the last loop
    float owedParticles = 0;
};

}  // namespace engine
