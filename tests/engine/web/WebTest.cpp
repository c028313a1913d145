#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <fstream>
#include <thread>

#include "Resources.h"
#include "WebRequest.h"

namespace {

// Answers one request with the request itself, or with what it is told.
class Server {
public:
    explicit Server(std::string fixedAnswer = {}) : fixedAnswer(std::move(fixedAnswer)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(place);
        bind(listener, reinterpret_cast<sockaddr*>(&place), size);
        listen(listener, 4);
        getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)) + "/news";
        thread = std::thread([this] { Serve(); });
    }
    ~Server() {
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }

    std::string address;

private:
    void Serve() const {
        const int client = accept(listener, nullptr, nullptr);
        if (client < 0) {
            return;
        }
        std::string request(10000, '\0');
        request.resize(static_cast<size_t>(read(client, request.data(), request.size())));
        const std::string answer = fixedAnswer.empty() ? "HTTP/1.1 201 Made\r\nX-Kind:  Echo \r\nContent-Length: " +
                                                             std::to_string(request.size()) + "\r\n\r\n" + request
                                                       : fixedAnswer;
        EXPECT_EQ(write(client, answer.data(), answer.size()), static_cast<ssize_t>(answer.size()));
        usleep(fixedAnswer.empty() ? 0 : 300000);
        close(client);
    }

    std::string fixedAnswer;
    int listener = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

std::shared_ptr<WebAnswer> Wait(std::shared_ptr<WebAnswer> answer) {
    for (int i = 0; i < 2000 && !answer->isDone; ++i) {
        WebRequest::DeliverAnswers();
        usleep(1000);
    }
    return answer;
}

TEST(WebTest, RequestsCarryTheirHeadersAndForms) {
    const Server server;
    WebRequest request(server.address);
    request.headers["X-Token"] = "abc";
    request.form = {{"name", "坦 克&"}, {"level", "3"}};
    int calls = 0;
    const auto answer = Wait(request.Send([&](const WebAnswer& done) { calls += done.IsGood(); }));
    EXPECT_EQ(answer->status, 201);
    EXPECT_EQ(answer->headers["x-kind"], "Echo");
    EXPECT_EQ(calls, 1);
    for (const char* part : {"POST /news", "X-Token: abc", "\r\n\r\nname=%E5%9D%A6%20%E5%85%8B%26&level=3"}) {
        EXPECT_NE(answer->body.find(part), std::string::npos) << part;
    }
}

TEST(WebTest, WhatDoesNotAnswerEndsWithAnError) {
    const Server silent("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf");
    WebRequest slow(silent.address);
    slow.timeout = 0.05f;
    for (const WebRequest& request : {slow, WebRequest("http://127.0.0.1:1/"), WebRequest("file:///etc/passwd")}) {
        const auto answer = Wait(request.Send());
        EXPECT_TRUE(answer->isDone);
        EXPECT_EQ(answer->status, 0) << request.address;
        EXPECT_FALSE(answer->error.empty());
    }
}

TEST(WebTest, FilesOfTheApplicationAnswerLikeServers) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "web-test";
    std::filesystem::create_directories(folder);
    std::ofstream(folder / "news.txt") << "hello";
    Resources::SetFolder(folder);
    const auto answer = WebRequest("content:news.txt").Send();
    EXPECT_FALSE(answer->isDone);
    EXPECT_EQ(Wait(answer)->body, "hello");
    EXPECT_EQ(Wait(WebRequest("content:missing.txt").Send())->status, 404);
    std::filesystem::remove_all(folder);
}

TEST(WebTest, NobodyIsCalledForAForgottenAnswer) {
    bool isCalled = false;
    auto answer = WebRequest("content:news.txt").Send([&](const WebAnswer&) { isCalled = true; });
    answer.reset();
    WebRequest::DeliverAnswers();
    EXPECT_FALSE(isCalled);
}

}  // namespace
