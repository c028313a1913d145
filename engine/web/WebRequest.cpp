#include "WebRequest.h"

#include <curl/curl.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <algorithm>

#include "Files.h"
#include "Log.h"
#include "Resources.h"

namespace {

constexpr std::string_view CONTENT = "content:";

struct FreeHandle {
    void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
};
struct FreeList {
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
};

// One request under way. Its parts must stay where they are until it is over.
struct Transfer {
    std::weak_ptr<WebAnswer> holder;
    std::function<void(const WebAnswer&)> onDone;
    WebAnswer answer;
    std::string body;
    std::unique_ptr<curl_slist, FreeList> headers;
    std::unique_ptr<CURL, FreeHandle> handle;  // none for files of the application
    char error[CURL_ERROR_SIZE] = "";
};

class Exchange {
public:
    Exchange() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
    }
    ~Exchange() {
        while (!transfers.empty()) {
            Take(0);
        }
        curl_multi_cleanup(multi);
        curl_global_cleanup();
    }

    void Add(std::unique_ptr<Transfer> transfer) {
        if (transfer->handle) {
            curl_multi_add_handle(multi, transfer->handle.get());
        }
        transfers.push_back(std::move(transfer));
    }

    void Deliver() {
        if (transfers.empty()) {
            return;
        }
        int running = 0;
        curl_multi_perform(multi, &running);
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
            Finish(*message);
        }
        // Callbacks may send further requests, whose answers come another time.
        std::vector<std::unique_ptr<Transfer>> finished;
        for (size_t i = transfers.size(); i-- > 0;) {
            if (transfers[i]->answer.isDone || transfers[i]->holder.expired()) {
                finished.push_back(Take(i));
            }
        }
        for (auto transfer = finished.rbegin(); transfer != finished.rend(); ++transfer) {
            Tell(**transfer);
        }
    }

private:
    std::unique_ptr<Transfer> Take(size_t place) {
        std::unique_ptr<Transfer> transfer = std::move(transfers[place]);
        transfers.erase(transfers.begin() + static_cast<std::ptrdiff_t>(place));
        if (transfer->handle) {
            curl_multi_remove_handle(multi, transfer->handle.get());
        }
        return transfer;
    }

    static void Finish(const CURLMsg& message) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message.easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->answer.isDone = true;
        if (message.data.result == CURLE_OK) {
            long status = 0;
            curl_easy_getinfo(message.easy_handle, CURLINFO_RESPONSE_CODE, &status);
            transfer->answer.status = static_cast<int>(status);
        } else {
            transfer->answer.status = 0;
            transfer->answer.error = transfer->error[0] ? transfer->error : curl_easy_strerror(message.data.result);
        }
    }

    static void Tell(Transfer& transfer) {
        const std::shared_ptr<WebAnswer> holder = transfer.holder.lock();
        if (!holder) {
            return;
        }
        *holder = std::move(transfer.answer);
        try {
            if (transfer.onDone) {
                transfer.onDone(*holder);
            }
        } catch (const std::exception& failure) {
            Log::Error("The handler of a web answer failed: {}", failure.what());
        }
    }

    CURLM* multi;
    std::vector<std::unique_ptr<Transfer>> transfers;
};

Exchange& Requests() {
    static Exchange exchange;
    return exchange;
}

size_t ReadBody(const char* data, size_t, size_t size, Transfer* transfer) {
    transfer->answer.body.append(data, size);
    return size;
}

size_t ReadHeader(const char* data, size_t, size_t size, Transfer* transfer) {
    std::string_view line(data, size);
    // A new answer after a redirection.
    if (line.starts_with("HTTP/")) {
        transfer->answer.headers.clear();
        transfer->answer.body.clear();
    }
    const size_t colon = line.find(':');
    if (colon != std::string_view::npos) {
        std::string name(line.substr(0, colon));
        std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
        line.remove_prefix(std::min(line.find_first_not_of(" \t", colon + 1), line.size()));
        transfer->answer.headers[name] = line.substr(0, line.find_last_not_of(" \t\r\n") + 1);
    }
    return size;
}

std::string FormText(CURL* handle, const std::vector<std::pair<std::string, std::string>>& form) {
    std::string text;
    const auto append = [&](const std::string& part) {
        char* const escaped = curl_easy_escape(handle, part.data(), static_cast<int>(part.size()));
        text += escaped;
        curl_free(escaped);
    };
    for (const auto& [name, value] : form) {
        text += text.empty() ? "" : "&";
        append(name);
        text += '=';
        append(value);
    }
    return text;
}

void Prepare(const WebRequest& request, Transfer& transfer) {
    CURL* const handle = curl_easy_init();
    transfer.handle.reset(handle);
    transfer.body = request.form.empty() ? request.body : FormText(handle, request.form);
    for (const auto& [name, value] : request.headers) {
        transfer.headers.reset(curl_slist_append(transfer.headers.release(), (name + ": " + value).c_str()));
    }
    curl_easy_setopt(handle, CURLOPT_PRIVATE, &transfer);
    curl_easy_setopt(handle, CURLOPT_URL, request.address.c_str());
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer.headers.get());
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer.error);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, ReadBody);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
    curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, ReadHeader);
    curl_easy_setopt(handle, CURLOPT_HEADERDATA, &transfer);
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    const bool hasBody = !transfer.body.empty();
    if (hasBody) {
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE, static_cast<long>(transfer.body.size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, transfer.body.c_str());
    }
    if (request.method == "HEAD") {
        curl_easy_setopt(handle, CURLOPT_NOBODY, 1L);
    } else if (request.method != "GET") {
        curl_easy_setopt(handle, CURLOPT_CUSTOMREQUEST, request.method.c_str());
    }
}

void ReadContent(const std::string& path, WebAnswer& answer) {
    std::optional<std::string> contents = ReadFile(Resources::Folder() / path);
    answer.isDone = true;
    answer.status = contents ? 200 : 404;
    answer.body = std::move(contents).value_or("");
}

}  // namespace

std::shared_ptr<WebAnswer> WebRequest::Send(std::function<void(const WebAnswer&)> onDone) const {
    auto answer = std::make_shared<WebAnswer>();
    auto transfer = std::make_unique<Transfer>();
    transfer->holder = answer;
    transfer->onDone = std::move(onDone);
    if (address.starts_with(CONTENT)) {
        ReadContent(address.substr(CONTENT.size()), transfer->answer);
    } else {
        Prepare(*this, *transfer);
    }
    Requests().Add(std::move(transfer));
    return answer;
}

void WebRequest::DeliverAnswers() { Requests().Deliver(); }

static std::optional<bool> knownReachability;

void WebRequest::SetNetworkReachable(std::optional<bool> value) { knownReachability = value; }

bool WebRequest::IsNetworkReachable() {
    if (knownReachability) {
        return *knownReachability;
    }
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) {
        return false;
    }
    bool isReachable = false;
    for (const ifaddrs* one = interfaces; one; one = one->ifa_next) {
        const bool isOutward = (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
        const int family = one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
        isReachable = isReachable || (isOutward && (family == AF_INET || family == AF_INET6));
    }
    freeifaddrs(interfaces);
    return isReachable;
}
