/*
 * Holds HubFrame to the exact JSON text of the protocol, and HubFrameSplitter to cutting a stream
 * of pieces at the end mark. ToText appends that mark, the splitter takes it off, and Parse is
 * given the text without it.
 */
#include "realtime/protocol/HubFrame.h"
#include "realtime/protocol/HubFrameSplitter.h"

#include <gtest/gtest.h>

using namespace Kwex::Realtime;

TEST(HubFrame, TravelsAsTheProtocolSpellsIt)
{
    // The argument with "]}\\" has brackets inside a string and an escaped backslash before the
    // closing quote, which would mislead a reader that merely counts brackets.
    const std::pair<HubFrame, std::string> cases[] = {
        {HubFrame::HandshakeRequest(), R"({"protocol":"json","version":1})"},
        {HubFrame::HandshakeResponse(), "{}"},
        {HubFrame::HandshakeResponse("a \"b\"\n"), R"({"error":"a \"b\"\n"})"},
        {HubFrame::Invocation("Go", R"({"a":["]}\\",{}]})"), R"({"type":1,"target":"Go","arguments":[{"a":["]}\\",{}]}]})"},
        {HubFrame::Invocation("Go", "1", "7"), R"({"type":1,"invocationId":"7","target":"Go","arguments":[1]})"},
        {HubFrame::Completion("7", "null"), R"({"type":3,"invocationId":"7","result":null})"},
        {HubFrame::FailedCompletion("7", "no"), R"({"type":3,"invocationId":"7","error":"no"})"},
        {HubFrame::Ping(), R"({"type":6})"},
        {HubFrame::Close("bye", true), R"({"type":7,"error":"bye","allowReconnect":true})"},
    };
    for (const auto& [frame, text] : cases) {
        EXPECT_EQ(frame.ToText(), text + HubFrameEnd);
        EXPECT_EQ(HubFrame::Parse(text), frame) << text;
    }
}

TEST(HubFrame, ReadsAnotherWritersSpacingOrderAndEscapes)
{
    // The type 9 within headers must not be taken for the frame's own, and a null invocationId
    // counts as none.
    const auto frame = HubFrame::Parse(
        R"( { "arguments" : [ "x" , 2 ] , "headers":{"type":9}, "invocationId":null, "target":"\u00e9\ud83d\ude00\/", "type":1 } )");
    ASSERT_TRUE(frame);
    EXPECT_EQ(frame->Type, HubFrameType::Invocation);
    EXPECT_EQ(frame->Target, "é😀/");
    // Arguments stay raw JSON, so the string keeps its quotes.
    EXPECT_EQ(frame->Arguments, (std::vector<std::string>{"\"x\"", "2"}));
    EXPECT_FALSE(frame->InvocationId);
}

TEST(HubFrame, RefusesWhatIsMalformedOrCutOff)
{
    for (const char* const text : {"[]", "{}x", R"({"type":"1"})", R"({"type":1})", R"({"type":3})", R"({"type":6,})",
             R"({"error":"\q"})", R"({"error":"\ud83d"})", R"({"type":99999999999})"})
        EXPECT_FALSE(HubFrame::Parse(text)) << text;

    const std::string whole = R"({"type":1,"target":"\u00e9","arguments":[{"a":"\"}"},[1]]})";
    // Tries each cut from the empty text to all but the last brace, including those in the middle
    // of an escape.
    for (std::size_t length = 0; length < whole.size(); ++length) {
        // Exactly as long as the text, so that the address sanitizer sees a read beyond it.
        const std::vector<char> cut(whole.data(), whole.data() + length);
        EXPECT_FALSE(HubFrame::Parse({cut.data(), cut.size()})) << length;
    }
}

TEST(HubFrameSplitter, JoinsPiecesAndLimitsOnlyTheUnfinishedFrame)
{
    HubFrameSplitter splitter(4);
    ASSERT_TRUE(splitter.Append("one\x1etwo\x1eth"));
    EXPECT_EQ(splitter.Next(), "one");
    ASSERT_TRUE(splitter.Append("ree\x1e"));
    EXPECT_EQ(splitter.Next(), "two");
    // Longer than the limit of 4, but it came as "th" and then "ree" with its end, so no more than
    // 4 characters were ever left unfinished.
    EXPECT_EQ(splitter.Next(), "three");
    EXPECT_FALSE(splitter.Next());
    EXPECT_TRUE(splitter.Append("four"));
    EXPECT_FALSE(splitter.Append("!"));
}
