/*
 * Run walks the source folder once and sorts its files into tasks, for the definitions that get
 * packed, and plain copies. DoTasks then compares each task's stamp with the one saved in the
 * output folder and runs those that differ on several threads. RemoveLeftovers comes last, because
 * it deletes whatever neither the tasks nor the copies account for. Faults are gathered on the way
 * and don't stop the rest.
 */
#include "ContentPacker.h"

#include <algorithm>
#include <atomic>
#include <thread>

#include "Files.h"
#include "InstalledFace.h"

namespace fs = std::filesystem;

constexpr int THREADS = 4;
constexpr const char* STAMPS = ".stamps.json";

std::vector<std::string> ContentPacker::Run() {
    tasks.clear();
    copies.clear();
    faults.clear();
    filesCopied = jobsDone = 0;

    const std::map<std::string, void (*)(PackJob&)> packers{
        {"atlases", PackAtlas}, {"images", PackImages}, {"fonts", PackFont}};
    for (const auto& entry : fs::recursive_directory_iterator(source)) {
        const fs::path path = entry.path().lexically_relative(source);
        // The first part of the relative path; for a file directly in the source folder that is
        // its own name.
        const std::string folder = *path.begin();
        if (!entry.is_regular_file() || folder == "drawings") {
            continue;
        }
        // Other files in these folders, such as a text beside the definitions, are copied.
        if (packers.contains(folder) && path.extension() == ".json") {
            AddTasks(path, packers.at(folder));
        } else {
            Copy(source / path, path);
        }
    }
    DoTasks();
    RemoveLeftovers();
    return faults;
}

void ContentPacker::Copy(const fs::path& original, const fs::path& path) {
    // Noted before the copying is tried, so that RemoveLeftovers spares an earlier copy even when
    // this attempt fails.
    copies.insert(path);
    const fs::path copy = output / path;
    std::error_code error;
    fs::create_directories(copy.parent_path(), error);
    // What an interrupted run left behind is newer than its original, but not as long.
    const bool isWhole = fs::file_size(original, error) == fs::file_size(copy, error);
    // A missing copy has no size to match and is written as well. The call resets the error, so a
    // failed size query above is no fault, while a folder that couldn't be made shows up here.
    filesCopied += fs::copy_file(
        original, copy, isWhole ? fs::copy_options::update_existing : fs::copy_options::overwrite_existing, error);
    if (error) {
        faults.push_back("content/" + path.string() + ": " + error.message());
    }
}

void ContentPacker::AddTasks(const fs::path& path, void (*pack)(PackJob& job)) {
    std::string error;
    const Value definition = ParseJson(ReadFile(source / path).value_or(""), error);
    if (!definition.IsMembers()) {
        faults.push_back("content/" + path.string() + ": " + (error.empty() ? "there is no definition" : error));
        return;
    }
    // The game draws the letters that its texts don't foresee.
    for (const Value& entry : definition["faces"].AsList()) {
        const InstalledFace face = InstalledFace::Find(entry["family"].AsText(), entry["style"].AsText());
        if (!face.file.empty()) {
            Copy(face.file, face.PackedFile());
        }
    }
    // The name is the path without its extension: fonts/title.json gives fonts/title, which the
    // results and the saved stamps go by.
    const PackJob job{fs::path(path).replace_extension(), definition, source, output, {}};
    if (!definition["atlasPerDrawing"].AsBool()) {
        tasks.push_back({job, pack, StampOf(job)});
        return;
    }
    // Each drawing becomes a task with a definition narrowed to that one file, so a change to one
    // drawing leaves the stamps of the others alone. With images/units.json, tank.svg makes the
    // task images/units/tank.
    for (const auto& [pattern, sprites] : definition["drawings"].AsMembers()) {
        for (const fs::path& drawing : job.Files("drawings", pattern)) {
            PackJob part = job;
            part.name += "/" + drawing.stem().string();
            part.definition.Set("drawings", Value::Members{{drawing.lexically_relative(source / "drawings"), sprites}});
            tasks.push_back({part, pack, StampOf(part)});
        }
    }
}

// Hashes the definition together with the names and contents of the drawings it uses. Jobs with
// faces depend on the texts too. Whatever else a packer comes to read must be added here, or its
// changes go unnoticed.
std::string ContentPacker::StampOf(const PackJob& job) const {
    std::string everything = WriteJson(job.definition);
    for (const auto& [pattern, sprites] : job.definition["drawings"].AsMembers()) {
        for (const fs::path& file : job.Files("drawings", pattern)) {
            everything += file.string() + ReadFile(file).value_or("");
        }
    }
    if (job.definition.Has("faces")) {
        for (const fs::path& file : job.Files("texts", "*")) {
            everything += ReadFile(file).value_or("");
        }
    }
    // Another packer may give another result.
    std::error_code ignored;
    const auto age = fs::last_write_time("/proc/self/exe", ignored).time_since_epoch().count();
    return fmt::format("{:x} {:x}", std::hash<std::string>()(everything), age);
}

// A task is due when its stamp differs or its table is missing. Without a stamps file all of them
// are due.
void ContentPacker::DoTasks() {
    std::string error;
    Value stamps = ParseJson(ReadFile(output / STAMPS).value_or("{}"), error);
    // These point into tasks, which must not grow until the threads are done.
    std::vector<Task*> due;
    for (Task& task : tasks) {
        if (stamps[task.job.name].AsText() != task.stamp || !fs::exists(output / (task.job.name + ".json"))) {
            due.push_back(&task);
        }
    }

    std::atomic<size_t> next = 0;
    std::vector<std::jthread> threads;
    for (size_t i = 0; i < std::min<size_t>(THREADS, due.size()); ++i) {
        threads.emplace_back([&] {
            // Each thread takes the next free index, so a job and its faults belong to one thread.
            // The pack functions run side by side and must not change shared data without a lock.
            for (size_t i = next++; i < due.size(); i = next++) {
                // An exception that left the thread would end the whole program.
                try {
                    due[i]->pack(due[i]->job);
                } catch (const std::exception& error) {
                    due[i]->job.Fault("{}", error.what());
                }
            }
        });
    }
    // Destroying the threads joins them; the faults can't be read before that.
    threads.clear();

    for (const Task* task : due) {
        // A faulty one is tried again next time, so that its message doesn't get lost.
        stamps.Set(task->job.name, task->job.faults.empty() ? task->stamp : "");
        faults.insert(faults.end(), task->job.faults.begin(), task->job.faults.end());
    }
    jobsDone = static_cast<int>(due.size());
    if (jobsDone > 0) {
        WriteFileSafely(output / STAMPS, WriteJson(stamps, true));
    }
}

void ContentPacker::RemoveLeftovers() {
    const auto isWanted = [&](const fs::path& path) {
        return path == STAMPS || copies.contains(path) ||
               std::any_of(tasks.begin(), tasks.end(), [&](const Task& task) {
                   const std::string& name = task.job.name;
                   return path.string().starts_with(name + ".") || path.string().starts_with(name + "-");
               });
    };
    // Collected first, so that nothing is deleted while the iterator walks the folder.
    std::vector<fs::path> leftovers;
    for (const auto& entry : fs::recursive_directory_iterator(output)) {
        if (entry.is_regular_file() && !isWanted(entry.path().lexically_relative(output))) {
            leftovers.push_back(entry.path());
        }
    }
    for (const fs::path& path : leftovers) {
        fs::remove(path);
    }
}
