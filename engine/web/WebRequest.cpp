/*
 * Sends web requests without blocking and hands out their answers at one point of the frame. Send
 * wraps a copy of the request in a WebTransfer and gives it to the one Exchange, which drives all
 * transfers through a curl multi handle. Each transfer fills an answer of its own; only
 * DeliverAnswers moves that into the one the caller holds and then runs the callback. Files of the
 * application are read at once but delivered in the same way.
 */
#include "WebRequest.h"

#include <ifaddrs.h>
#include <net/if.h>

#include "Files.h"
#include "Log.h"
#include "Resources.h"
#include "WebTransfer.h"

namespace {

constexpr std::string_view CONTENT = "content:";

// Owns the transfers under way. Each sits on the heap behind a unique_ptr, so the addresses that
// curl was given stay valid when the vector grows or shrinks.
class Exchange {
public:
    Exchange() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
        cookies = curl_share_init();
        curl_share_setopt(cookies, CURLSHOPT_SHARE, CURL_LOCK_DATA_COOKIE);
    }
    // The order matters: the transfers leave the multi handle and are freed first, and the cookies
    // go only when no handle shares them any more.
    ~Exchange() {
        while (!transfers.empty()) {
            Take(0);
        }
        curl_multi_cleanup(multi);
        curl_share_cleanup(cookies);
        curl_global_cleanup();
    }

    // The limit of connections holds at once; the rest is read when a transfer begins, which
    // includes its next redirection.
    void SetUp(const WebSettings& newSettings) {
        settings = newSettings;
        curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, static_cast<long>(settings.connectionsPerServer));
    }

    void Add(std::unique_ptr<WebTransfer> transfer) {
        if (!transfer->answer.isDone) {
            Begin(*transfer);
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
        // A message is no longer valid once its handle is removed, which Finish may do, so its
        // fields are passed on as values.
        while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
            Finish(message->easy_handle, message->data.result);
        }
        // Callbacks may send further requests, whose answers come another time.
        std::vector<std::unique_ptr<WebTransfer>> finished;
        // Backwards, so that Take doesn't shift the places still to be visited. If A and C of A,
        // B, C are done, finished holds C, A, and the reversed loop below tells A first, in the
        // order of sending.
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
    std::unique_ptr<WebTransfer> Take(size_t place) {
        std::unique_ptr<WebTransfer> transfer = std::move(transfers[place]);
        transfers.erase(transfers.begin() + static_cast<std::ptrdiff_t>(place));
        // A handle has to leave the multi handle before it is freed. Files of the application have
        // none.
        if (transfer->handle) {
            curl_multi_remove_handle(multi, transfer->handle.get());
        }
        return transfer;
    }

    void Begin(WebTransfer& transfer) {
        transfer.Prepare(settings, cookies);
        curl_multi_add_handle(multi, transfer.handle.get());
    }

    void Finish(CURL* handle, CURLcode result) {
        WebTransfer* transfer = nullptr;
        long status = 0;
        // The pointer that Prepare stored in the handle.
        curl_easy_getinfo(handle, CURLINFO_PRIVATE, &transfer);
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        if (result != CURLE_OK) {
            transfer->answer.error = transfer->error[0] ? transfer->error : curl_easy_strerror(result);
        } else if (transfer->Redirect(static_cast<int>(status))) {
            // Begin makes a new handle and frees this one, so it is removed first. The transfer
            // isn't marked as done and goes on to the new address.
            curl_multi_remove_handle(multi, handle);
            Begin(*transfer);
            return;
        } else {
            transfer->answer.status = static_cast<int>(status);
        }
        transfer->answer.isDone = true;
    }

    static void Tell(WebTransfer& transfer) {
        // The lock keeps the answer alive during the callback, even if the handler lets go of the
        // last other reference.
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
            // Caught here so that the other finished answers are still delivered.
            Log::Error("The handler of a web answer failed: {}", failure.what());
        }
    }

    WebSettings settings;
    CURLM* multi;
    CURLSH* cookies;
    std::vector<std::unique_ptr<WebTransfer>> transfers;
};

Exchange& Requests() {
    // Made at the first use, which is also when curl is initialised.
    static Exchange exchange;
    return exchange;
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
    auto transfer = std::make_unique<WebTransfer>(*this, answer, std::move(onDone));
    // With isDone already set, Add starts no transfer; the callback still waits for the next
    // DeliverAnswers.
    if (address.starts_with(CONTENT)) {
        ReadContent(address.substr(CONTENT.size()), transfer->answer);
    }
    Requests().Add(std::move(transfer));
    return answer;
}

// "a b&c" becomes "a%20b%26c".
std::string WebRequest::Escape(const std::string& text) {
    char* const escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    std::string result(escaped);
    curl_free(escaped);
    return result;
}

void WebRequest::SetUp(const WebSettings& settings) { Requests().SetUp(settings); }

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
        // Counts a running interface with an IPv4 or IPv6 address that isn't the loopback. That
        // shows a network, not that a certain server can be reached.
        const bool isOutward = (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
        const int family = one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
        isReachable = isReachable || (isOutward && (family == AF_INET || family == AF_INET6));
    }
    freeifaddrs(interfaces);
    return isReachable;
}
