/*
 * Reads a file on its own thread and asks each frame whether it is done, so that the callback runs
 * in the frame update.
 */
#include "AssetStreaming.h"

#include <future>

#include "AsyncOperationExtension.h"
#include "Files.h"
#include "Resources.h"

void AssetStreaming::GetBytesAsync(const std::string& path, Callback callback) {
    // Shared, because std::function copies its captures and a future can only be moved.
    auto bytes = std::make_shared<std::future<std::optional<std::string>>>(
        std::async(std::launch::async, ReadFile, Resources::Folder() / path));
    AsyncOperationExtension::StartRoutine(
        [=] { return bytes->wait_for(std::chrono::seconds(0)) == std::future_status::ready; },
        [=] { callback(bytes->get()); });
}
