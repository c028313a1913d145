/*
 * Writes records to JSON and reads them back, then feeds the reader odd and broken text. A field
 * that cannot be read keeps its default while the rest of the record is still used; text that
 * yields no record gives an empty result. Neither may write to the log.
 */
#include "Json.h"

#include <gtest/gtest.h>

#include "Log.h"

namespace {

enum class Kind { None = 0, Tank = 1, Weapon = 3 };

struct Card {
    // The order here is the order of the keys in the written text.
    void Describe(Fields& fields) { FIELDS(kind, name, share, count, limits); }

    Kind kind = Kind::None;
    // Defaults that are not empty or zero, such as this name and the count of 7, show whether a
    // bad field was left alone or wiped.
    std::string name = "unnamed";
    float share = 0;
    int8_t count = 7;
    std::vector<int64_t> limits;
};

TEST(JsonTest, RecordsComeBackAsTheyWereWritten) {
    // The first card tests the edges: a letter outside ASCII, a quote and a line break to escape,
    // and a limit beyond 32 bits. The second is all defaults.
    const std::vector<Card> cards = {{Kind::Weapon, "é\"\n", 0.1f, -7, {12345678901}}, {}};
    const std::string text = Json::Serialize(cards);
    EXPECT_EQ(text, R"([{"kind":3,"name":"\u00e9\"\n","share":0.1,"count":-7,"limits":[12345678901]},)"
                    R"({"kind":0,"name":"unnamed","share":0.0,"count":7,"limits":[]}])");
    const std::vector<Card> back = *Json::Deserialize<std::vector<Card>>(text);
    EXPECT_EQ(Json::Serialize(back), text);
    EXPECT_EQ(back[0].share, 0.1f);
    EXPECT_EQ(Json::Serialize(std::vector{Kind::Weapon, Kind::Tank}), "[3,1]");
}

TEST(JsonTest, AnswersOfOthersNeverFailTheReader) {
    LogCapture log;
    // 300 does not fit into int8_t, so the count stays 7. The kind is also accepted by name, and
    // text after the closing brace is ignored.
    const Card odd = *Json::Deserialize<Card>(
        R"({"name":5,"count":300,"share":null,"kind":"Weapon","unknown":[{}],"limits":7} and more)");
    EXPECT_EQ(odd.name, "unnamed");
    EXPECT_EQ(odd.count, 7);
    EXPECT_EQ(odd.kind, Kind::Weapon);
    // Half of a surrogate pair is dropped and a whole pair becomes one character. An escaped
    // backslash before ud83d makes it plain text, which stays. Of two equal keys the later wins.
    const std::pair<const char*, const char*> NAMES[] = {
        {R"("Al","name":"Rusty")", "Rusty"},        {R"("Rusty\ud83d")", "Rusty"},
        {R"("\uDE00Rusty\uD83D\uDE00")", "Rusty😀"}, {R"("\\ud83d\ud83d")", "\\ud83d"},
        {"\"Rusty\xF0\x9F\x98\"", "Rusty"},
    };
    for (const auto& [written, name] : NAMES) {
        EXPECT_EQ(Json::Deserialize<Card>(fmt::format(R"({{"name":{}}})", written)).value_or(Card()).name, name);
    }
    // The long row of brackets asks for 100000 nested levels and must be refused without
    // exhausting the stack.
    for (const std::string& text : {std::string(), std::string("{\"name\":"), std::string("[1,2"), std::string("null"),
                                    std::string("hello"), std::string(100000, '[')}) {
        EXPECT_FALSE(Json::Deserialize<Card>(text)) << text.substr(0, 10);
    }
    EXPECT_TRUE(log.messages.empty());
}

TEST(JsonTest, DatesAreWrittenAsTheirInstant) {
    // The local date is written in UTC, so the text is the same in every time zone.
    const DateTime date = DateTime(2020, 1, 2, 3, 4, 5, DateTime::Kind::Utc).ToLocal();
    EXPECT_EQ(Json::Serialize(date), R"({"__type":"DateTime","iso":"2020-01-02T03:04:05Z"})");
    EXPECT_EQ(Json::Deserialize<DateTime>(Json::Serialize(date)), date);
}

}  // namespace
