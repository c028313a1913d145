/*
 * Turns a WebRequest into a configured curl handle, collects what comes back and works out where a
 * redirection leads. Prepare runs once for each address: at the start, and again after each
 * Redirect that returned true. The callbacks write straight into the transfer's answer, and curl
 * keeps pointers to its body, headers and error text, so the transfer must outlive its use of the
 * handle. Curl isn't told to follow redirections, which leaves the choice of what goes along to
 * Redirect.
 */
#include "WebTransfer.h"

#include <algorithm>

namespace {

constexpr int MOST_REDIRECTIONS = 5;
constexpr size_t LONGEST_BODY = 10'000'000;

// What is packed arrives unpacked here, so that a small answer can't grow without end either.
size_t ReadBody(const char* data, size_t, size_t size, WebAnswer* answer) {
    // A result other than size makes curl end the transfer with an error. Exactly 10,000,000 bytes
    // still pass.
    if (answer->body.size() + size > LONGEST_BODY) {
        return CURL_WRITEFUNC_ERROR;
    }
    answer->body.append(data, size);
    return size;
}

size_t ReadHeader(const char* data, size_t, size_t size, WebAnswer* answer) {
    std::string_view line(data, size);
    // A new answer: that of a proxy, or of the place where a redirection began, may have come before it.
    if (line.starts_with("HTTP/")) {
        answer->headers.clear();
        answer->body.clear();
        // In "HTTP/1.1 404 Not Found" the spaces are at 8 and 12, so 13 characters go and "Not
        // Found" is left. Without a second space the whole line goes and the reason is empty.
        const size_t code = std::min(line.find(' '), size);
        line.remove_prefix(std::min(line.find(' ', code + 1), size - 1) + 1);
        answer->reason = line.substr(0, line.find_last_not_of(" \r\n") + 1);
        return size;
    }
    // "Content-Type: text/html" is kept as "content-type" with "text/html". When a name is
    // repeated, the last value stays; the blank line at the end has no colon and is passed over.
    const size_t colon = line.find(':');
    if (colon != std::string_view::npos) {
        std::string name(line.substr(0, colon));
        std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
        line.remove_prefix(std::min(line.find_first_not_of(" \t", colon + 1), line.size()));
        answer->headers[name] = line.substr(0, line.find_last_not_of(" \t\r\n") + 1);
    }
    return size;
}

// The pairs ("a", "1 2") and ("b", "x&y") give "a=1%202&b=x%26y".
std::string FormText(const std::vector<std::pair<std::string, std::string>>& form) {
    std::string text;
    for (const auto& [name, value] : form) {
        text += (text.empty() ? "" : "&") + WebRequest::Escape(name) + "=" + WebRequest::Escape(value);
    }
    return text;
}

// Scheme, host and port.
std::string ServerOf(const std::string& address) {
    CURLU* const parsed = curl_url();
    curl_url_set(parsed, CURLUPART_URL, address.c_str(), 0);
    std::string server;
    for (const CURLUPart part : {CURLUPART_SCHEME, CURLUPART_HOST, CURLUPART_PORT}) {
        char* text = nullptr;
        if (curl_url_get(parsed, part, &text, CURLU_DEFAULT_PORT) == CURLUE_OK) {
            server += text + std::string(" ");
            curl_free(text);
        }
    }
    curl_url_cleanup(parsed);
    return server;
}

}  // namespace

void WebTransfer::Prepare(const WebSettings& settings, CURLSH* cookies) {
    CURL* const curl = curl_easy_init();
    // Frees the handle of the address before, which must have left the multi handle by now. Its
    // list of headers is freed only after it.
    handle.reset(curl);
    body = request.form.empty() ? request.body : FormText(request.form);
    headers.reset();
    for (const auto* list : {&request.headers, &request.secretHeaders}) {
        for (const auto& [name, value] : *list) {
            // Appending returns the head of the list, often the same pointer as before. It is
            // released first, since a reset to a pointer still owned would free the list.
            headers.reset(curl_slist_append(headers.release(), (name + ": " + value).c_str()));
        }
    }
    curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
    curl_easy_setopt(curl, CURLOPT_URL, request.address.c_str());
    // The address may come from a server's redirection, so other schemes are refused here too.
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers.get());
    curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, error);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, ReadBody);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &answer);
    curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, ReadHeader);
    curl_easy_setopt(curl, CURLOPT_HEADERDATA, &answer);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.connectTimeout * 1000));
    curl_easy_setopt(curl, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_FORBID_REUSE, settings.keepsConnections ? 0L : 1L);
    curl_easy_setopt(curl, CURLOPT_MAXAGE_CONN, static_cast<long>(settings.longestIdleTime));
    if (!settings.proxy.empty()) {
        curl_easy_setopt(curl, CURLOPT_PROXY, settings.proxy.c_str());
    }
    if (settings.keepsCookies) {
        curl_easy_setopt(curl, CURLOPT_COOKIEFILE, "");
        curl_easy_setopt(curl, CURLOPT_SHARE, cookies);
    }
    if (!body.empty() || request.method == "POST") {
        // Curl doesn't copy these bytes, which is why the body is a member. The size is given so
        // that a zero byte doesn't end it.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, static_cast<long>(body.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.c_str());
    }
    if (request.method == "HEAD") {
        curl_easy_setopt(curl, CURLOPT_NOBODY, 1L);
    } else if (request.method != "GET") {
        // Changes the verb alone: a PUT with a body is set up like a POST and then renamed.
        curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, request.method.c_str());
    }
}

bool WebTransfer::Redirect(int status) {
    char* target = nullptr;
    double seconds = 0;
    // The text belongs to the handle, which lives until the next Prepare; the address takes a
    // copy.
    curl_easy_getinfo(handle.get(), CURLINFO_REDIRECT_URL, &target);
    curl_easy_getinfo(handle.get(), CURLINFO_TOTAL_TIME, &seconds);
    // The sixth redirection is not followed, and its own status becomes the answer.
    if (!target || ++redirections > MOST_REDIRECTIONS) {
        return false;
    }
    const bool isPost = request.method == "POST" || (request.method == "GET" && !body.empty());
    // A POST that meets 302 goes on as a GET without its body; with 307 it stays as it is. A PUT
    // turns into a GET at 303, but not at 301.
    if ((status == 303 && request.method != "HEAD") || (status < 303 && isPost)) {
        request.method = "GET";
        request.form.clear();
        request.body.clear();
    }
    if (ServerOf(target) != ServerOf(request.address)) {
        if (!request.form.empty() || !request.body.empty()) {
            return false;
        }
        // They are gone for good, even if a later redirection leads back to the first server.
        request.secretHeaders.clear();
    }
    request.address = target;
    // All redirections share one time limit: 30 seconds less 4 used leave 26. It never gets down
    // to 0, which curl takes as no limit.
    request.timeout = std::max(request.timeout - static_cast<float>(seconds), 0.001f);
    return true;
}
