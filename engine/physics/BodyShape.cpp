/*
 * A shape takes part in the physics as a fixture on a body, either that of the RigidBody on its
 * object or one of its own. OnEnabled attaches it and OnDisabled detaches it; in between body and
 * fixture are set, and the other methods test them for null. MakeShape and Fit supply the
 * library's geometry for each kind of shape.
 */
#include "engine/physics/BodyShape.h"

#include "engine/physics/PlacedBody.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/Simulation.h"

namespace engine {

namespace {

// The library refuses boxes without a size.
constexpr float SMALLEST = 0.01f;

// Hands each fixture that the library reports to a callable. Returning true makes the query go on.
// The callable is held by reference and must outlive the query.
template <class Visitor>
class Query : public b2QueryCallback {
public:
    explicit Query(Visitor& visit) : visit(visit) {}
    bool ReportFixture(b2Fixture* fixture) override {
        visit(*fixture);
        return true;
    }

private:
    Visitor& visit;
};

}  // namespace

BodyShape::BodyShape() = default;
BodyShape::~BodyShape() = default;

void BodyShape::OnEnabled() {
    const auto* rigidBody = Get<RigidBody>();
    if (body || (rigidBody && !rigidBody->body)) {
        return;  // its body takes it along when it comes
    }
    if (!rigidBody) {
        ownBody = std::make_unique<PlacedBody>(GetTransform(), b2BodyDef(), true);
    }
    body = rigidBody ? rigidBody->body.get() : ownBody.get();
    fixture = body->AddShape(*this);
}

void BodyShape::OnDisabled() {
    if (body) {
        // The fixture goes before ownBody is freed, since body may point to that very object.
        body->RemoveShape(*this);
    }
    body = nullptr;
    fixture = nullptr;
    ownBody = nullptr;
}

// Each pair is listed on both sides, so both entries must go, or the others would keep a dangling
// pointer.
void BodyShape::OnDestroyed() {
    for (BodyShape* each : ignored) {
        std::erase(each->ignored, this);
    }
    ignored.clear();
}

bool BodyShape::IsTouching() const {
    for (const b2ContactEdge* each = body ? body->Body().GetContactList() : nullptr; each;
         each = each->next) {
        const b2Contact& contact = *each->contact;
        // The list covers the whole body, so contacts of its other shapes are skipped. A contact
        // can also exist while only the bounding boxes overlap, hence IsTouching.
        if (contact.IsTouching() && (contact.GetFixtureA() == fixture || contact.GetFixtureB() == fixture)) {
            return true;
        }
    }
    return false;
}

void BodyShape::IgnoreCollisions(BodyShape& other, bool isIgnored) {
    const auto found = std::ranges::find(ignored, &other);
    if ((found != ignored.end()) == isIgnored) {
        return;
    }
    if (isIgnored) {
        ignored.push_back(&other);
        other.ignored.push_back(this);
    } else {
        ignored.erase(found);
        std::erase(other.ignored, this);
    }
    if (fixture && other.fixture) {
        // Existing contacts are put to the filter again only after this.
        fixture->Refilter();
        other.body->Body().SetAwake(true);
    }
}

void BodyShape::FindOverlapping(std::vector<BodyShape*>& found) const {
    found.clear();
    if (!fixture) {
        return;
    }
    const b2Transform& place = body->Body().GetTransform();
    const auto visit = [&](b2Fixture& other) {
        if (&other != fixture && !other.IsSensor() &&
            b2TestOverlap(fixture->GetShape(), 0, other.GetShape(), 0, place,
                          other.GetBody()->GetTransform())) {
            found.push_back(&Simulation::ShapeOf(other));
        }
    };
    Query query(visit);
    // The query compares bounding boxes only and yields candidates; visit then tests the true
    // outlines and drops areas.
    Simulation::Instance().World().QueryAABB(&query, fixture->GetAABB(0));
}

std::unique_ptr<b2Shape> CircleShape::MakeShape() const {
    return std::make_unique<b2CircleShape>();
}

void CircleShape::Fit(b2Shape& shape, const glm::mat2& toBody) const {
    auto& circle = static_cast<b2CircleShape&>(shape);
    circle.m_p = ToBox2D(toBody * centre);
    // The x axis alone sets the size, so a circle stays round: radius 0.5 under scales 2 and 3
    // becomes 1.
    circle.m_radius = std::max(radius * glm::length(toBody[0]), SMALLEST);
}

std::unique_ptr<b2Shape> BoxShape::MakeShape() const {
    auto box = std::make_unique<b2PolygonShape>();
    box->SetAsBox(1, 1);
    return box;
}

void BoxShape::Fit(b2Shape& shape, const glm::mat2& toBody) const {
    // SetAsBox wants half sizes: a size of (1, 2) scaled by 3 gives (1.5, 3).
    const Vec2 half = size / 2.0f * Vec2(glm::length(toBody[0]), glm::length(toBody[1]));
    static_cast<b2PolygonShape&>(shape).SetAsBox(std::max(half.x, SMALLEST), std::max(half.y, SMALLEST),
                                                 ToBox2D(toBody * centre), 0);
}

}  // namespace engine
