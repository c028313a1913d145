/*
 * Answers HTTP requests over the loopback interface from texts that a test has prepared.
 * Everything runs on the test's own thread: Wait alternates between serving sockets and delivering
 * answers, so nothing is accepted or sent outside of Wait and Serve. A request is collected, noted
 * once it is whole, and then kept open until a text exists for its method and path.
 */
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "WebRequest.h"

// A web server on this machine that says what a test tells it to. It works while the test waits for it.
class ScriptedServer {
public:
    ScriptedServer() {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(place);
        // The port was left at 0, so the system picks a free one; getsockname reads it back for
        // the address. Several servers can thus run side by side.
        bind(listener, reinterpret_cast<sockaddr*>(&place), size);
        listen(listener, 16);
        getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)) + "/";
    }
    ~ScriptedServer() {
        for (const Connection& connection : connections) {
            close(connection.socket);
        }
        close(listener);
    }
    // A copy would close the same sockets a second time.
    ScriptedServer(const ScriptedServer&) = delete;

    std::string address;
    std::vector<std::string> questions;  // whole, as they came

    // To a question such as "GET /news", again and again. What has no answer waits for one.
    void Answer(const std::string& question, int status, const std::string& body, const std::string& header = "") {
        answers[question] = Text(status, body, header);
    }
    // Before that one.
    void AnswerOnce(const std::string& question, int status, const std::string& body) {
        // Queued, so several calls are used up in order before the lasting answer counts.
        firstAnswers[question].push_back(Text(status, body, ""));
    }

    // By prefix, so a trailing space matters: "GET /news " leaves out "GET /news-old".
    int Count(const std::string& beginning) const {
        return static_cast<int>(std::ranges::count_if(
            questions, [&](const std::string& question) { return question.starts_with(beginning); }));
    }

    // True as soon as it holds; false when it doesn't for two seconds.
    bool Wait(const std::function<bool()>& condition) {
        for (int i = 0; i < 2000 && !condition(); ++i) {
            Serve();
            WebRequest::DeliverAnswers();
            usleep(1000);
        }
        // Asked once more, since the last round may have brought it about.
        return condition();
    }
    void Serve() {
        // The listener doesn't block, so accept4 fails as soon as nobody is waiting, and the loop
        // ends.
        for (int socket; (socket = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK)) >= 0;) {
            connections.push_back({socket, ""});
        }
        std::erase_if(connections, [this](Connection& connection) { return Serve(connection); });
    }

private:
    struct Connection {
        int socket;
        std::string question;
        bool isWhole = false;
    };

    // True when it is over.
    bool Serve(Connection& connection) {
        char part[4096];
        // Takes what has arrived so far; a question may come in pieces over several rounds.
        for (ssize_t size; (size = read(connection.socket, part, sizeof(part))) > 0;) {
            connection.question.append(part, static_cast<size_t>(size));
        }
        // Noted only once, though an unanswered question passes here in every round.
        if (!connection.isWhole && IsWhole(connection.question)) {
            connection.isWhole = true;
            questions.push_back(connection.question);
        }
        // What Answer uses as its key, such as "GET /news". Looking up an unknown key adds an
        // empty text, which counts as no answer yet.
        const std::string line = connection.question.substr(0, connection.question.find(" HTTP/"));
        std::deque<std::string>& first = firstAnswers[line];
        // A copy, because pop_front destroys the original before it is sent.
        const std::string text = first.empty() ? answers[line] : first.front();
        if (!connection.isWhole || text.empty()) {
            return false;
        }
        if (!first.empty()) {
            first.pop_front();
        }
        // Without MSG_NOSIGNAL, a client that has already hung up would end the whole test with
        // SIGPIPE.
        send(connection.socket, text.data(), text.size(), MSG_NOSIGNAL);
        close(connection.socket);
        return true;
    }
    // Each line in header has to bring its own line break. A Content-Length in it replaces the
    // computed one, so a test can announce another length than the body has.
    static std::string Text(int status, const std::string& body, const std::string& header) {
        const bool hasLength = header.find("Content-Length") != std::string::npos;
        return "HTTP/1.1 " + std::to_string(status) + " Said\r\nConnection: close\r\n" + header +
               (hasLength ? "" : "Content-Length: " + std::to_string(body.size()) + "\r\n") + "\r\n" + body;
    }
    static bool IsWhole(const std::string& question) {
        const size_t end = question.find("\r\n\r\n");
        const size_t length = question.find("Content-Length: ");
        // A missing length is npos and never below end, so it means no body. The 16 skips
        // "Content-Length: " itself.
        const size_t bodySize = length < end ? std::stoul(question.substr(length + 16)) : 0;
        // The 4 is the empty line: with end at 100 and a length of 14, the question is whole at
        // 118 bytes.
        return end != std::string::npos && question.size() >= end + 4 + bodySize;
    }

    int listener = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
    std::vector<Connection> connections;
    std::map<std::string, std::string> answers;
    std::map<std::string, std::deque<std::string>> firstAnswers;
};
