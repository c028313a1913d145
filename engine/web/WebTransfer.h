#pragma once

#include <curl/curl.h>

#include "WebRequest.h"

// One request under way. It must stay where it is until it is over.
struct WebTransfer {
    WebTransfer(WebRequest request, std::weak_ptr<WebAnswer> holder, std::function<void(const WebAnswer&)> onDone)
        : request(std::move(request)), holder(std::move(holder)), onDone(std::move(onDone)) {}

    void Prepare(const WebSettings& settings, CURLSH* cookies);
    // Turns it into the request to the place where an answer sends it, as browsers do. False when none does, or when a
    // body that was written for one server would go to another.
    bool Redirect(int status);

    struct FreeHandle {
        void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    };
    struct FreeList {
        void operator()(curl_slist* list) const { curl_slist_free_all(list); }
    };

    WebRequest request;
    std::weak_ptr<WebAnswer> holder;
    std::function<void(const WebAnswer&)> onDone;
    WebAnswer answer;
    std::string body;
    std::unique_ptr<curl_slist, FreeList> headers;
    std::unique_ptr<CURL, FreeHandle> handle;  // none for files of the application
    char error[CURL_ERROR_SIZE] = "";

private:
    int redirections = 0;
};
