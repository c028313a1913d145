/*
 * Checks small building blocks of the engine one at a time: names of enum values, records read
 * from JSON and written back, the limits of the JSON reader, events, callbacks tied to the life of
 * an object, dates and random numbers. A record lists its fields in Describe, and FieldsOf reads
 * and writes it by that one list. Where something has to fail, a LogCapture is made before the
 * failing call and is then asked what was logged.
 */
#include <gtest/gtest.h>

#include "Curve.h"
#include "DateTime.h"
#include "Event.h"
#include "Fields.h"
#include "Log.h"
#include "Random.h"
#include "WhileAlive.h"

namespace {

// The numbers have gaps, so a name can't be found by counting: 6 lies between Gold and Silver and
// has none.
enum class Metal { None = 0, Gold = 5, Silver = 120, Last = 300 };

TEST(EnumNamesTest, NamesBelongToTheirNumbers) {
    EXPECT_EQ(EnumToText(Metal::Gold), "Gold");
    EXPECT_EQ(EnumToText(static_cast<Metal>(6)), "");
    EXPECT_EQ(EnumFromText<Metal>("Silver"), Metal::Silver);
    EXPECT_EQ(EnumFromText<Metal>("Last"), Metal::Last);
    EXPECT_EQ(EnumFromText<Metal>("Iron"), std::nullopt);
    EXPECT_EQ(EnumNames<Metal>().size(), 4u);
}

struct Plain {
    void Describe(Fields& fields) {
        FIELDS(size);
        // 1e39 is more than a float can hold (about 3.4e38), so a size of 1e39 isn't above this
        // limit and has to be refused for not fitting.
        fields.Limit(&size, 0, 1e39);
    }
    float size = 1;
};
struct Cart : Plain {
    void Describe(Fields& fields) {
        // The fields of the base have to be added by hand, or "size" would be unknown in a Cart.
        Plain::Describe(fields);
        FIELDS(metal, small, parts, prices, paint, rise);
    }
    Metal metal = Metal::None;
    int8_t small = 0;
    std::vector<Plain> parts;
    std::map<Metal, int> prices;
    Color paint;
    Curve rise;
};

class NoReferences : public FieldReader {
public:
    Object* Find(const std::string&, const Wanted&) override { return nullptr; }
};

TEST(FieldsTest, RecordsAreReadFromTextAndWrittenBack) {
    std::string error;
    // The text holds a comment, a part without any fields, which keeps its defaults, and a price
    // under the number 5 instead of the name Gold.
    const Value value = ParseJson(R"({ // a cart
        "size": 2.5, "metal": "Gold", "small": -7, "parts": [{"size": 1}, {}], "prices": {"Silver": 3, "5": 4},
        "paint": "#FF0000", "rise": [[0, 1], [2, 3]] })",
                                  error);
    NoReferences reader;
    Cart cart;
    ASSERT_TRUE(FieldsOf<Cart>().Read(&cart, value, reader)) << error;
    EXPECT_EQ(cart.size, 2.5f);
    EXPECT_EQ(cart.metal, Metal::Gold);
    EXPECT_EQ(cart.parts.size(), 2u);
    EXPECT_EQ(cart.prices[Metal::Gold], 4);
    EXPECT_EQ(cart.paint, (Color{1, 0, 0, 1}));
    // Halfway between the keys (0, 1) and (2, 3).
    EXPECT_FLOAT_EQ(cart.rise.Evaluate(1), 2);
    Cart again;
    ASSERT_TRUE(FieldsOf<Cart>().Read(&again, FieldsOf<Cart>().Write(&cart), reader));
    EXPECT_EQ(FieldsOf<Cart>().Write(&again), FieldsOf<Cart>().Write(&cart));

    LogCapture log;
    // An int8_t ends at 127. Both mistakes have to be logged, so reading goes on after the first
    // one, and the path names the element by its index.
    EXPECT_FALSE(FieldsOf<Cart>().Read(&cart, ParseJson(R"({"small": 300, "parts": [{"size": "x"}]})", error), reader));
    EXPECT_TRUE(log.Mentions("small"));
    EXPECT_TRUE(log.Mentions("parts.0.size"));
    const Value before = FieldsOf<Cart>().Write(&again);
    // A failed read must leave the record as it was: -1 is below the limit, and 1e39 and 1e300
    // don't fit into a float.
    for (const char* const wrong : {R"({"size": -1})", R"({"size": 1e39})", R"({"rise": [[0, 1e300]]})"}) {
        EXPECT_FALSE(FieldsOf<Cart>().Read(&again, ParseJson(wrong, error), reader)) << wrong;
        EXPECT_TRUE(FieldsOf<Cart>().Write(&again) == before) << wrong;
    }
}

TEST(ValueTest, WhatOthersSendNeverTakesLongToRead) {
    const auto list = [](int count, const auto& item) {
        std::string text;
        for (int i = 0; i < count; ++i) {
            text += (i ? "," : "") + item(i);
        }
        return text;
    };
    const auto name = [](int i) { return fmt::format("\"{}\":{}", i, i); };
    std::string error;
    // The names come back in the order they were sent, with "2" before "10".
    const std::string names = "{" + list(200'000, name) + "}";
    EXPECT_EQ(WriteJson(ParseJson(names, error)), names);

    const std::string zeros = "[" + list(1'000'000, [](int) { return std::string("0"); }) + "]";
    // The zeros are proper JSON and are refused for their number alone, the brackets for their
    // depth, and the last one because "a" comes twice.
    for (const std::string& absurd : {zeros, std::string(1000, '['), std::string(R"({"a":1,"b":2,"a":3})")}) {
        EXPECT_TRUE(ParseJson(absurd, error).IsNull());
        EXPECT_FALSE(error.empty());
    }
}

struct Hearer : Object {
    Event<int>* event = nullptr;
    Hearer* other = nullptr;
    int heard = 0;

    void Hear(int) {
        ++heard;
        event->Unsubscribe(this, &Hearer::Hear);
        event->Subscribe(other, &Hearer::Hear);
    }
    void Fail(int) { throw std::runtime_error("no"); }
};

TEST(EventTest, HandlersMayChangeTheListWhileItIsCalled) {
    Event<int> event;
    Hearer a, b, c;
    a.event = b.event = c.event = &event;
    a.other = b.other = &c;
    // Fail comes first, so the others are only reached if the event catches and logs what a
    // handler throws.
    event.Subscribe(&a, &Hearer::Fail);
    event.Subscribe(&a, &Hearer::Hear);
    event.Subscribe(&b, &Hearer::Hear);
    LogCapture log;
    event(1);
    EXPECT_EQ(a.heard, 1);
    EXPECT_EQ(b.heard, 1);
    // Both handlers subscribed c during the call, but who joins then has to wait for the next one.
    EXPECT_EQ(c.heard, 0);
    EXPECT_TRUE(log.Mentions("no"));
}

TEST(WhileAliveTest, AnswersForSomebodyWhoIsGoneReachNobody) {
    struct Waiter : Object {
        void Take(const std::string& answer) { taken += answer; }
        std::string taken;
    };
    auto waiter = std::make_unique<Waiter>();
    int calls = 0;
    const std::function<void(const std::string&)> take = WhileAlive(waiter.get(), &Waiter::Take);
    const std::function<void(const std::string&)> count = WhileAlive(waiter.get(), [&](const auto&) { ++calls; });
    take("yes");
    count("yes");
    EXPECT_EQ(waiter->taken, "yes");
    waiter.reset();
    take("no");
    count("no");
    EXPECT_EQ(calls, 1);
}

TEST(DateTimeTest, CalendarAndEndsOfTime) {
    const DateTime leapDay(2024, 2, 29, 13, 5, 9, DateTime::Kind::Utc);
    // 738,944 days since the first day of year 1 and 47,109 seconds, at ten million ticks a
    // second.
    EXPECT_EQ(leapDay.Ticks(), 638448087090000000);
    EXPECT_EQ(leapDay.Day(), 29);
    EXPECT_EQ((leapDay + TimeSpan::FromDays(1)).Month(), 3);
    EXPECT_EQ(leapDay.ToLocal().ToUtc(), leapDay);
    // Sums beyond either end stay at that end and don't wrap around.
    EXPECT_EQ(DateTime::Min() - TimeSpan::FromDays(1), DateTime::Min());
    EXPECT_EQ(DateTime::Max() + TimeSpan::FromDays(1), DateTime::Max());
}

TEST(RandomTest, WholeNumbersLeaveOutTheUpperEnd) {
    RandomGenerator random(3);
    // One slot more than the range has numbers, so that a wrong 3 would be counted and not written
    // past the end.
    int counts[4] = {};
    for (int i = 0; i < 3000; ++i) {
        ++counts[random.Range(0, 3)];
    }
    EXPECT_NEAR(counts[0], 1000, 120);
    EXPECT_NEAR(counts[2], 1000, 120);
    EXPECT_EQ(counts[3], 0);
    EXPECT_EQ(random.Range(5, 5), 5);
}

}  // namespace
