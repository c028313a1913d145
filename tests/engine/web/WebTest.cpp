/*
 * Sends web requests to scripted servers, to files of the application and to addresses that cannot
 * answer, then checks the shared answer. Send hands back that answer before it is done, so a test
 * has to keep things moving, either through the server's Wait or through the local one where no
 * server takes part. Where a redirect leads to a second server, the waiting condition of the first
 * has to serve it too. The cookie setting outlives a single request, so the test that turns it on
 * resets it.
 */
#include <gtest/gtest.h>

#include <zstd.h>

#include <fstream>

#include "Resources.h"
#include "ScriptedServer.h"
#include "TemporaryFolder.h"

namespace {

// Polls up to 2000 times with a pause of a millisecond, so it gives up after two seconds or a
// little more. The answer comes back even if it is not done, and the caller's expectation then
// fails instead of the test hanging.
std::shared_ptr<WebAnswer> Wait(std::shared_ptr<WebAnswer> answer) {
    for (int i = 0; i < 2000 && !answer->isDone; ++i) {
        WebRequest::DeliverAnswers();
        usleep(1000);
    }
    return answer;
}

// Packs the character '0', not zero bytes. The buffer starts at the largest size that zstd may
// need and is then cut to the size it really wrote.
std::string PackedZeros(size_t size) {
    std::string packed(ZSTD_compressBound(size), 0);
    packed.resize(ZSTD_compress(packed.data(), packed.size(), std::string(size, '0').data(), size, 1));
    return packed;
}

TEST(WebTest, RequestsCarryTheirHeadersAndForms) {
    ScriptedServer server;
    // The odd spaces and the capital are deliberate input: the value must come back trimmed, under
    // the lower-case name.
    server.Answer("POST /news", 201, "thanks", "X-Kind:  Echo \r\n");
    WebRequest request(server.address + "news");
    request.headers["X-Token"] = "abc";
    request.form = {{"name", "坦 克&"}, {"level", "3"}};
    int calls = 0;
    // Adds one only for a good answer, so the total of 1 below means that exactly one call brought
    // a good answer, and that 201 counts as good.
    const auto answer = request.Send([&](const WebAnswer& done) { calls += done.IsGood(); });
    EXPECT_TRUE(server.Wait([&] { return answer->isDone; }));
    EXPECT_EQ(answer->status, 201);
    EXPECT_EQ(answer->reason, "Said");
    EXPECT_EQ(answer->headers["x-kind"], "Echo");
    EXPECT_EQ(answer->body, "thanks");
    EXPECT_EQ(calls, 1);
    // The empty line before the form shows that it travels as the body. The space becomes %20 and
    // the ampersand %26, as a bare one would start another field.
    for (const char* part : {"X-Token: abc", "\r\n\r\nname=%E5%9D%A6%20%E5%85%8B%26&level=3"}) {
        EXPECT_NE(server.questions.at(0).find(part), std::string::npos) << part;
    }
}

TEST(WebTest, SecretsStayWithTheServerTheyAreFor) {
    ScriptedServer server, stranger;
    // The 302 turns the POST into a GET without its body, which the 307 then passes on to the
    // other server as a GET.
    server.Answer("POST /old", 302, "", "Location: /new\r\n");
    server.Answer("GET /new", 307, "", "Location: " + stranger.address + "news\r\n");
    stranger.Answer("GET /news", 200, "hello");
    WebRequest request(server.address + "old");
    request.method = "POST";
    request.body = "question";
    request.headers["X-Kind"] = "open";
    request.secretHeaders["X-Token"] = "abc";
    const auto answer = request.Send();
    EXPECT_TRUE(server.Wait([&] {
        // The other server gets its turn only inside this condition; without it the redirected
        // request would wait for an answer in vain.
        stranger.Serve();
        return answer->isDone;
    }));
    EXPECT_EQ(answer->body, "hello");
    EXPECT_NE(server.questions.at(1).find("X-Token: abc"), std::string::npos);
    EXPECT_EQ(server.questions.at(1).find("question"), std::string::npos);
    EXPECT_EQ(stranger.questions.at(0).find("X-Token"), std::string::npos);
    EXPECT_NE(stranger.questions.at(0).find("X-Kind: open"), std::string::npos);

    // Here the 307 meets a POST, which would have to be repeated with its body elsewhere. The
    // request ends with the 307 itself, and the stranger still counts only the question from
    // before.
    server.Answer("POST /moved", 307, "", "Location: " + stranger.address + "news\r\n");
    request.address = server.address + "moved";
    const auto refused = request.Send();
    EXPECT_TRUE(server.Wait([&] {
        stranger.Serve();
        return refused->isDone;
    }));
    EXPECT_EQ(refused->status, 307);
    EXPECT_EQ(stranger.questions.size(), 1u) << "the body is for the first server";
}

TEST(WebTest, CookiesComeBackToTheirServer) {
    ScriptedServer server;
    server.Answer("GET /news", 200, "", "Set-Cookie: kind=oat\r\n");
    WebRequest::SetUp({.keepsCookies = true});
    for (size_t i = 0; i < 2; ++i) {
        const auto answer = WebRequest(server.address + "news").Send();
        EXPECT_TRUE(server.Wait([&] { return answer->isDone; }));
        // The first round receives the cookie and must not send it yet; the second must bring it
        // back.
        EXPECT_EQ(server.questions.at(i).find("Cookie: kind=oat") != std::string::npos, i == 1);
    }
    WebRequest::SetUp({});
}

TEST(WebTest, WhatDoesNotAnswerEndsWithAnError) {
    ScriptedServer server;
    server.Answer("GET /circle", 302, "", "Location: /circle\r\n");
    server.Answer("GET /file", 302, "", "Location: file:///etc/passwd\r\n");
    // Promises 100 bytes and sends 4, so the body is cut short although the status line was good.
    server.Answer("GET /half", 200, "half", "Content-Length: 100\r\n");
    server.Answer("GET /packed", 200, PackedZeros(20'000'000), "Content-Encoding: zstd\r\n");
    WebRequest slow(server.address + "silence");
    slow.timeout = 0.05f;
    // All of these end with status 0 and an error text, even where a server had already sent a 200
    // or a redirect. The endless circle below differs: it keeps its last status, 302.
    for (const WebRequest& request : {slow, WebRequest("http://127.0.0.1:1/"), WebRequest("file:///etc/passwd"),
                                      WebRequest(server.address + "file"), WebRequest(server.address + "half"),
                                      WebRequest(server.address + "packed"), WebRequest("")}) {
        const auto answer = request.Send();
        EXPECT_TRUE(server.Wait([&] { return answer->isDone; }));
        EXPECT_EQ(answer->status, 0) << request.address;
        EXPECT_FALSE(answer->error.empty());
    }
    const auto answer = WebRequest(server.address + "circle").Send();
    EXPECT_TRUE(server.Wait([&] { return answer->isDone; }));
    EXPECT_EQ(answer->status, 302);
}

TEST(WebTest, FilesOfTheApplicationAnswerLikeServers) {
    const TemporaryFolder folder;
    std::ofstream(folder / "news.txt") << "hello";
    Resources::SetFolder(folder);
    const auto answer = WebRequest("content:news.txt").Send();
    // Even a local file is not answered within Send; the answer is delivered later, as with a
    // server.
    EXPECT_FALSE(answer->isDone);
    EXPECT_EQ(Wait(answer)->body, "hello");
    EXPECT_EQ(Wait(WebRequest("content:missing.txt").Send())->status, 404);
}

TEST(WebTest, NobodyIsCalledForAForgottenAnswer) {
    bool isCalled = false;
    auto answer = WebRequest("content:news.txt").Send([&](const WebAnswer&) { isCalled = true; });
    // Drops the only pointer the test holds, before delivery, which must then leave the callback
    // alone.
    answer.reset();
    WebRequest::DeliverAnswers();
    EXPECT_FALSE(isCalled);
}

}  // namespace
