#pragma once

#include <filesystem>
#include <functional>

/// The disk below this process, which can fail it at any moment. Each change of a file counts: something
/// written, made, renamed or removed.
namespace tests::Disk {

enum class Fault {
    None,
    SuddenEnd,  // the process dies before the change
    NoRoom,     // nothing more can be written; what is there can still be renamed and removed
};

/// Comes after so many further changes.
void FailAfter(int changes, Fault fault);
/// All is well again. Gives whether the fault had come.
bool Mend();

/// Does the work again and again, each time from the same files and with a fault that comes one change later,
/// until none comes any more. What must hold is looked at while the process goes on and at the next start.
/// Each start is a process of its own.
void FailEverywhere(const std::filesystem::path& home, const std::function<void()>& start,
                    const std::function<void()>& work, const std::function<void()>& expect);

}  // namespace tests::Disk
