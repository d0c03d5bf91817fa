/*
 * Raises events and checks who is called, in which order and with what answer. Listeners add their
 * name and the number to one shared text, so that text shows the order of the calls.
 */
#include "engine/base/Event.h"

#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/base/Subscriptions.h"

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
    // Changes the list in the middle of a raise: c is removed, a is added again and b is
    // destroyed.
    event.Subscribe(&a, [&](int) {
        event.Unsubscribe(&c, &Listener::Hear);
        event.Subscribe(&a, &Listener::Hear);
        b.reset();
    });
    event.Subscribe(b.get(), &Listener::Hear);
    event.Subscribe(&c, &Listener::Hear);
    event.Raise(1);
    // c is still called, as it was listed when the raise began, and the new a has to wait. Only b
    // is left out, because its owner no longer exists.
    EXPECT_EQ(heard, "a1 c1 ");
    heard.clear();
    event.Raise(2);
    // Now the added a is heard too, while the one added during this raise waits in turn.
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
    // Nothing is left to remove, and that is allowed.
    event.Unsubscribe(&a, &Listener::Hear);
    event.Raise(2);
    EXPECT_EQ(heard, "a1 ");
}

TEST(Event, GivesTheLastAnswerAndContainsErrors) {
    Event<bool(int)> event;
    // Without handlers the answer is a default one.
    EXPECT_FALSE(event.Raise(0));
    Tracked owner;
    const int errors = engine::LoggedErrors();
    event.Subscribe(&owner, [](int) { return false; });
    event.Subscribe(&owner, [](int) { return true; });
    event.Subscribe(&owner, [](int) -> bool { throw std::runtime_error("on purpose"); });
    // The handler that throws gives no answer, so the one before it stands, and the error is
    // logged instead of reaching the caller.
    EXPECT_TRUE(event.Raise(0));
    EXPECT_EQ(engine::LoggedErrors(), errors + 1);
}

TEST(Event, EndsSubscriptionsThatWereMadeTogether) {
    std::string heard;
    Event<void(int)> first, second;
    Listener a("a", heard), b("b", heard);
    engine::Subscriptions subscriptions;
    subscriptions.Add(first, &a, &Listener::Hear);
    subscriptions.Add(second, &b, [&](int number) { b.Hear(number); });
    // Made directly on the event, so End must leave it alone.
    first.Subscribe(&b, &Listener::Hear);
    first.Raise(1);
    second.Raise(2);
    EXPECT_EQ(heard, "a1 b1 b2 ");
    heard.clear();
    subscriptions.End();
    first.Raise(3);
    second.Raise(4);
    EXPECT_EQ(heard, "b3 ");
}
