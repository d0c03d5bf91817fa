/*
 * Decodes files on workers before they are needed and hands each result out once. Start walks
 * through JSON for paths and begins a job for each file it finds, Progress also follows the paths
 * that finished jobs lead to, and Take or TakeLater removes a job and waits for it. Kinds must be
 * added before the first Start, as a path is gone through only once until Clear. The shared tables
 * have no lock, so calls must not overlap.
 */
#include "engine/content/Preload.h"

#include <unordered_map>

#include "engine/base/Guard.h"
#include "engine/content/Assets.h"
#include "engine/content/ContentFile.h"
#include "engine/content/Json.h"
#include "engine/files/ContentFiles.h"
#include "engine/files/Workers.h"

namespace engine::Preload {

namespace {

struct Job {
    // Written by the task; to be read only when that is done or was waited for.
    std::shared_ptr<void> result;
    Workers::TaskHandle task;
    FindFurther findFurther = nullptr;  // until it was asked
};

struct Kind {
    std::string ending;
    Decode decode;
    FindSource findSource;
    FindFurther findFurther;

    std::string SourceOf(const std::string& file) const { return findSource ? findSource(file) : file; }
};

struct State {
    std::vector<Kind> kinds;
    std::unordered_map<std::string, std::shared_ptr<Job>> jobs;
    // Paths that were gone through; only the key counts. It also ends the walk when two records
    // name each other.
    std::unordered_map<std::string, bool> seen;
    std::vector<std::shared_ptr<Asset>> held;  // by the old scene, until the next one has them
};

State& Shared() {
    static auto* state = new State;
    return *state;
}

// The first match wins, so a longer ending must be added before a shorter one that it ends in.
const Kind* FindKind(const std::string& file) {
    const auto found =
        std::ranges::find_if(Shared().kinds, [&](const Kind& each) { return file.ends_with(each.ending); });
    return found == Shared().kinds.end() ? nullptr : &*found;
}

Job& StartJob(const std::string& file, const Kind& kind) {
    auto job = std::make_shared<Job>();
    job->findFurther = kind.findFurther;
    // The call shares the job, which therefore stays alive when it leaves the table early.
    job->task = Workers::Start([job, file, decode = kind.decode] { job->result = decode(file); });
    Shared().jobs[file] = job;
    return *job;
}

void StartFile(const std::string& path) {
    if (!Shared().seen.emplace(path, true).second) {
        return;
    }
    for (const Kind& kind : Shared().kinds) {
        const std::string file = kind.SourceOf(path + kind.ending);
        if (std::shared_ptr<Asset> held = Assets::FindHeld(file)) {
            // Already in memory, so it needs no job, only somebody to hold it until Clear.
            Shared().held.push_back(std::move(held));
        } else if (!Shared().jobs.contains(file) && ContentFiles::Exists(file)) {
            StartJob(file, kind);
        }
    }
    for (const char* ending : {".template.json", ".json"}) {
        if (ContentFiles::Exists(path + ending)) {
            Guard([&] { Start(ReadContentFile(path + ending)); });
        }
    }
}

void StartFurther() {
    std::vector<std::string> paths;
    for (const auto& [file, job] : Shared().jobs) {
        if (job->findFurther && job->task->IsDone()) {
            // Swapped for null, so that each job is asked once.
            const FindFurther find = std::exchange(job->findFurther, nullptr);
            std::ranges::move(job->result ? find(job->result.get()) : std::vector<std::string>(),
                              std::back_inserter(paths));
        }
    }
    // Only now, because StartFile adds jobs to the table that the loop above walks through.
    std::ranges::for_each(paths, StartFile);
}

}  // namespace

void AddKind(std::string ending, Decode decode, FindSource findSource, FindFurther findFurther) {
    Shared().kinds.push_back({std::move(ending), decode, findSource, findFurther});
}

void Start(const Json& json) {
    // Any text with a "/" is tried as a path; one that fits no file starts nothing.
    if (json.is_string() && json.get_ref<const std::string&>().find('/') != std::string::npos) {
        StartFile(json.get<std::string>());
    } else if (json.is_structured()) {
        for (const Json& each : json) {
            Start(each);
        }
    }
}

float Progress() {
    // Comes first, so that files just found count as open. The share can fall: 4 of 5 is 0.8, and
    // two more files make it 4 of 7, or 0.57.
    StartFurther();
    size_t done = 0;
    for (const auto& [file, job] : Shared().jobs) {
        done += job->task->IsDone();
    }
    return Shared().jobs.empty() ? 1 : static_cast<float>(done) / static_cast<float>(Shared().jobs.size());
}

bool IsReady(const std::string& wanted) {
    const Kind* kind = FindKind(wanted);
    if (!kind) {
        // Nothing is decoded ahead for such a file, so there is nothing to wait for.
        return true;
    }
    const std::string file = kind->SourceOf(wanted);
    const auto known = Shared().jobs.find(file);
    return Assets::FindHeld(file) ||
           (known != Shared().jobs.end() ? *known->second : StartJob(file, *kind)).task->IsDone();
}

std::shared_ptr<void> Take(const std::string& file) {
    if (const auto found = Shared().jobs.find(file); found != Shared().jobs.end()) {
        const std::shared_ptr<Job> job = found->second;
        Shared().jobs.erase(found);
        job->task->Wait();
        return job->result;
    }
    const Kind* kind = FindKind(file);
    // Without a job the file is decoded here, and the caller waits for it.
    return kind ? kind->decode(file) : nullptr;
}

std::function<std::shared_ptr<void>()> TakeLater(const std::string& file) {
    const Kind* kind = FindKind(file);
    if (!kind) {
        return [] { return nullptr; };
    }
    if (!Shared().jobs.contains(file)) {
        StartJob(file, *kind);
    }
    // The job leaves the table now, but the waiting is left to whoever runs the call, which no
    // longer touches the shared tables.
    return [job = Shared().jobs.extract(file).mapped()] {
        job->task->Wait();
        return job->result;
    };
}

void Clear() {
    Shared().jobs.clear();
    Shared().seen.clear();
    Shared().held.clear();
}

}  // namespace engine::Preload
