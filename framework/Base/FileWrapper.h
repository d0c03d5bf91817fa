#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/content/FieldWriter.h"
#include "engine/files/DataFiles.h"

namespace Varnholt {

enum class FileTaskCode { NotCompleted, Success, FileNotFound, Error };

using OnFileSavedCallback = engine::Callback<void(FileTaskCode)>;
using OnFileReadCallback = engine::Callback<void(FileTaskCode, const std::string& text)>;

/// Reads and writes whole files on the workers. What concerns one file is done in the order in which it was
/// asked for; callbacks come on the main thread. An empty path is a file that is not found, told within the
/// call.
namespace FileWrapper {

void ReadFileAsync(const std::string& path, OnFileReadCallback whenDone);
void WriteFileAsync(const std::string& path, const std::string& contents, OnFileSavedCallback whenDone = {});
void AppendFileAsync(const std::string& path, const std::string& contents, OnFileSavedCallback whenDone = {});

/// Any other work on a file. What it throws makes it an Error.
void WorkOnFile(const std::string& path, std::function<FileTaskCode()> work, OnFileSavedCallback whenDone);

/// Writes a record as JSON; without a record nothing is written, which is an Error.
template <engine::Described Record>
void Serialize(const std::string& path, std::shared_ptr<const Record> record, OnFileSavedCallback whenDone) {
    const auto write = [path, record] {
        if (!record) {
            return FileTaskCode::Error;
        }
        const engine::FieldWriter writer(engine::JsonStyle::Field);
        engine::DataFiles::Write(path, engine::ToText(writer.Write(*record)));
        return FileTaskCode::Success;
    };
    WorkOnFile(path, write, std::move(whenDone));
}

/// Reads such a file again; gives none when there is no such file or it holds something else.
template <engine::Described Record>
void Deserialize(const std::string& path, engine::Callback<void(std::shared_ptr<Record>)> whenDone) {
    const auto record = std::make_shared<Record>();
    const auto read = [path, record] {
        const engine::Json json = engine::ParseJson(engine::DataFiles::Read(path).value());
        engine::FieldReader(engine::JsonStyle::Field).ReadFields(json, *record);
        return json.is_object() ? FileTaskCode::Success : FileTaskCode::Error;
    };
    WorkOnFile(path, read, {engine::FOREVER, [record, whenDone](FileTaskCode code) {
                                whenDone(code == FileTaskCode::Success ? record : nullptr);
                            }});
}

}  // namespace FileWrapper

}  // namespace Varnholt
