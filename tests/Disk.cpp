/*
 * Stands before the C library's functions that change files and lets a test make them fail at a
 * chosen change. FailAfter arms a fault, each replaced function but fsync asks MayChange or
 * MayWrite before it passes the call on, and Mend disarms it. FailEverywhere plays the work in
 * forked children, moving the fault one change further each time until the work gets through, and
 * checks the files after each.
 */
#include "tests/Disk.h"

#include <dlfcn.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/uio.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <csignal>
#include <cstdio>

#include "engine/base/Log.h"
#include "tests/Folder.h"

namespace tests::Disk {

namespace {

std::atomic<Fault> awaited = Fault::None;
// FailAfter(2) lets two changes through and the third finds 0. It leaves -1 behind, by which Mend
// knows that the fault has come.
std::atomic<int> changesLeft = 0;

// Sets errno when it may not happen.
bool MayChange(bool needsRoom) {
    if (awaited == Fault::None || changesLeft-- > 0) {
        return true;
    }
    if (awaited == Fault::SuddenEnd) {
        kill(getpid(), SIGKILL);
    }
    errno = ENOSPC;
    // A rename or removal goes through on a full disk, but has been counted above like the rest.
    return !needsRoom;
}

// Terminals and pipes are not the disk and pass uncounted. When fstat fails, the real function
// gets to report the bad file itself.
bool MayWrite(int file) {
    struct stat facts {};
    return awaited == Fault::None || fstat(file, &facts) != 0 || !S_ISREG(facts.st_mode) || MayChange(true);
}

// The system's own function, which the one below stands before.
template <class Function>
Function* System(const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

enum Outcome { GotThrough, HasFailed, IsWrong };

int Run(const std::function<Outcome()>& play) {
    // Output still buffered here would be copied into the child and printed twice.
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        engine::SetMessagesPrinted(false);  // they tell of the fault
        const Outcome outcome = play();
        std::fflush(nullptr);
        // _exit leaves out the exit handlers and static destructors taken over from the parent,
        // and flushes nothing, hence the line before.
        _exit(testing::Test::HasFailure() ? IsWrong : outcome);
    }
    int status = 0;
    waitpid(child, &status, 0);
    if (WIFEXITED(status)) {
        return WEXITSTATUS(status);
    }
    // SIGKILL is the sudden end that MayChange brings; another signal, such as that of a crash,
    // counts as wrong.
    return WTERMSIG(status) == SIGKILL ? HasFailed : IsWrong;
}

}  // namespace

void FailAfter(int changes, Fault fault) {
    // The count comes first, so that another thread that sees the fault does not find the old
    // count.
    changesLeft = changes;
    awaited = fault;
}

bool Mend() {
    return awaited.exchange(Fault::None) != Fault::None && changesLeft < 0;
}

void FailEverywhere(const std::filesystem::path& home, const std::function<void()>& start,
                    const std::function<void()>& work, const std::function<void()>& expect) {
    using std::filesystem::copy_options;
    const std::filesystem::path original = MakeFolder();
    std::filesystem::copy(home, original, copy_options::recursive);
    for (const Fault fault : {Fault::SuddenEnd, Fault::NoRoom}) {
        int changes = 0;
        // Work of 12 changes fails with 0 to 11 let through and gets through with 12, which leaves
        // changes at 13.
        for (int outcome = HasFailed; outcome == HasFailed; ++changes) {
            std::filesystem::remove_all(home);
            std::filesystem::copy(original, home, copy_options::recursive);
            outcome = Run([&] {
                start();
                FailAfter(changes, fault);
                work();
                const bool hasFailed = Mend();
                expect();
                return hasFailed ? HasFailed : GotThrough;
            });
            // A fresh process starts on what the first left behind. No fault is armed in it, since
            // FailAfter ran in the other child.
            const int next = Run([&] {
                start();
                expect();
                return GotThrough;
            });
            if (outcome == IsWrong || next != GotThrough) {
                ADD_FAILURE() << (fault == Fault::NoRoom ? "no room" : "a sudden end") << " after " << changes
                              << " changes";
                break;
            }
        }
        EXPECT_TRUE(testing::Test::HasFailure() || changes > 10) << "the faults pass by";
    }
    std::filesystem::remove_all(home);
    // A rename does not cross file systems, so home has to lie on the one with the temporary
    // folder.
    std::filesystem::rename(original, home);
}

}  // namespace tests::Disk

using tests::Disk::MayChange;
using tests::Disk::MayWrite;
using tests::Disk::System;

// Whatever the program and its libraries ask of the disk comes through these.
extern "C" {

ssize_t write(int file, const void* bytes, size_t count) {
    // RTLD_NEXT finds the definition behind this one; calling write by name would end up here
    // again.
    static auto* const system = System<decltype(write)>("write");
    return MayWrite(file) ? system(file, bytes, count) : -1;
}

ssize_t writev(int file, const iovec* parts, int count) {
    static auto* const system = System<decltype(writev)>("writev");
    return MayWrite(file) ? system(file, parts, count) : -1;
}

// What a process has written outlives it without this, and waiting for a real disk would take minutes.
int fsync(int) {
    return 0;
}

int mkdir(const char* path, mode_t mode) noexcept {
    static auto* const system = System<int(const char*, mode_t)>("mkdir");
    return MayChange(true) ? system(path, mode) : -1;
}

int link(const char* from, const char* to) noexcept {
    static auto* const system = System<int(const char*, const char*)>("link");
    return MayChange(false) ? system(from, to) : -1;
}

int rename(const char* from, const char* to) noexcept {
    static auto* const system = System<int(const char*, const char*)>("rename");
    return MayChange(false) ? system(from, to) : -1;
}

int remove(const char* path) noexcept {
    static auto* const system = System<int(const char*)>("remove");
    return MayChange(false) ? system(path) : -1;
}

int unlink(const char* path) noexcept {
    static auto* const system = System<int(const char*)>("unlink");
    return MayChange(false) ? system(path) : -1;
}

int unlinkat(int folder, const char* path, int flags) noexcept {
    static auto* const system = System<int(int, const char*, int)>("unlinkat");
    return MayChange(false) ? system(folder, path, flags) : -1;
}

}  // extern "C"
