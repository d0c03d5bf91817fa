#include "engine/base/Event.h"

#include <gmock/gmock.h>

#include "engine/base/Log.h"

using engine::Event;
using engine::Tracked;

namespace {

struct Listener : Tracked {
    explicit Listener(std::string name, std::string& heard) : name(std::move(name)), heard(heard) {}
    void Hear(int number) { heard += name + std::to_string(number) + " "; }
    std::string name;
    std::string& heard;
};

}  // namespace

TEST(Event, CallsHandlersInOrderAsTheListWasWhenTheRaiseBegan) {
    std::string heard;
    Event<void(int)> event;
    Listener a("a", heard), c("c", heard);
    auto b = std::make_unique<Listener>("b", heard);
    event.Subscribe(&a, &Listener::Hear);
    event.Subscribe(&a, [&](int) {
        event.Unsubscribe(&c, &Listener::Hear);
        event.Subscribe(&a, &Listener::Hear);
        b.reset();
    });
    event.Subscribe(b.get(), &Listener::Hear);
    event.Subscribe(&c, &Listener::Hear);
    event.Raise(1);
    EXPECT_EQ(heard, "a1 c1 ");
    heard.clear();
    event.Raise(2);
    EXPECT_EQ(heard, "a2 a2 ");
}

TEST(Event, RemovesOneSubscriptionAtATime) {
    std::string heard;
    Event<void(int)> event;
    Listener a("a", heard);
    event.Subscribe(&a, &Listener::Hear);
    event.Subscribe(&a, &Listener::Hear);
    event.Unsubscribe(&a, &Listener::Hear);
    event.Raise(1);
    EXPECT_EQ(heard, "a1 ");
    event.Unsubscribe(&a, &Listener::Hear);
    event.Unsubscribe(&a, &Listener::Hear);
    event.Raise(2);
    EXPECT_EQ(heard, "a1 ");
}

TEST(Event, GivesTheLastAnswerAndContainsErrors) {
    Event<bool(int)> event;
    EXPECT_FALSE(event.Raise(0));
    Tracked owner;
    const int errors = engine::LoggedErrors();
    event.Subscribe(&owner, [](int) { return false; });
    event.Subscribe(&owner, [](int) { return true; });
    event.Subscribe(&owner, [](int) -> bool { throw std::runtime_error("on purpose"); });
    EXPECT_TRUE(event.Raise(0));
    EXPECT_EQ(engine::LoggedErrors(), errors + 1);
}
