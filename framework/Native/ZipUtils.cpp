/*
 * Packs and unpacks zip archives with libzip. The public functions run their work inside Try,
 * which turns exceptions into a log entry and false, so the helpers below simply throw. Archive
 * owns the handle and discards it on every way out, except after a successful close in Zip.
 * Unpacking goes entry by entry and counts down one allowance of bytes for the whole archive; what
 * was written before a failure stays on the disk.
 */
#include "framework/Native/ZipUtils.h"

#include <utime.h>
#include <zip.h>

#include <array>
#include <fstream>
#include <memory>
#include <stdexcept>

#include "framework/Base/VarnLogger.h"

namespace Varnholt::ZipUtils {

namespace fs = std::filesystem;

namespace {

/// An archive that was not closed on purpose is left as it was.
struct DiscardArchive {
    void operator()(zip_t* archive) const { zip_discard(archive); }
};
using Archive = std::unique_ptr<zip_t, DiscardArchive>;

// Takes over the source: an opened archive owns it, and after a failure it is freed here. The
// message is copied first, because zip_error_fini releases the text.
Archive Open(zip_source_t* source, int flags) {
    zip_error_t error;
    zip_error_init(&error);
    Archive archive(zip_open_from_source(source, flags, &error));
    const std::string message = zip_error_strerror(&error);
    zip_error_fini(&error);
    if (!archive) {
        zip_source_free(source);
        throw std::runtime_error(message);
    }
    return archive;
}

Archive OpenFile(const fs::path& file, int flags) {
    return Open(zip_source_file_create(file.c_str(), 0, -1, nullptr), flags);
}

[[noreturn]] void Fail(const Archive& archive) {
    // The text belongs to the archive, so it is copied into the exception before unwinding
    // discards the handle.
    throw std::runtime_error(zip_strerror(archive.get()));
}

void AddFile(const Archive& archive, const fs::path& file, const fs::path& name, Compression compression) {
    constexpr int USUAL_LEVEL = 0;
    constexpr int FASTEST_LEVEL = 1;
    // Only names the file. Libzip reads it during zip_close, so it has to stay in place until
    // then.
    zip_source_t* source = zip_source_file(archive.get(), file.c_str(), 0, -1);
    const zip_int64_t index =
        zip_file_add(archive.get(), name.generic_string().c_str(), source, ZIP_FL_ENC_UTF_8);
    // Only a successful zip_file_add takes the source over.
    if (index < 0) {
        zip_source_free(source);
        Fail(archive);
    }
    zip_set_file_compression(archive.get(), static_cast<zip_uint64_t>(index),
                             compression == Compression::None ? ZIP_CM_STORE : ZIP_CM_DEFLATE,
                             compression == Compression::Fastest ? FASTEST_LEVEL : USUAL_LEVEL);
}

/// Takes what it writes from the bytes that are left.
void WriteFile(const Archive& archive, zip_uint64_t index, const fs::path& file, uint64_t& bytesLeft) {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> input(zip_fopen_index(archive.get(), index, 0),
                                                                   zip_fclose);
    if (!input) {
        Fail(archive);
    }
    std::ofstream output(file, std::ios::binary);
    std::array<char, 4096> buffer;
    zip_int64_t length = 0;
    while ((length = zip_fread(input.get(), buffer.data(), buffer.size())) > 0) {
        // Counts the bytes that really come out, not the size that the entry states. With 6000
        // left and a file of 10000, the first 4096 are written and leave 1904, then the second
        // piece throws.
        if (static_cast<uint64_t>(length) > bytesLeft) {
            throw std::runtime_error("it is too large");
        }
        bytesLeft -= static_cast<uint64_t>(length);
        output.write(buffer.data(), length);
    }
    // Closing flushes the last bytes, so a full disk shows in the stream's state only after it. A
    // negative length means that reading the entry failed.
    output.close();
    if (length < 0 || !output) {
        throw std::runtime_error(fmt::format("{} could not be written", file.native()));
    }
}

/// The folder's path is a full one and ends in a separator.
void ExtractEntry(const Archive& archive, zip_uint64_t index, const fs::path& folder, uint64_t& bytesLeft) {
    zip_stat_t entry;
    if (zip_stat_index(archive.get(), index, 0, &entry) != 0) {
        Fail(archive);
    }
    // Normalizing resolves the dots before the comparison. For the folder /data/out/, the entry
    // ../outside/x becomes /data/outside/x; the separator at the folder's end is what tells the
    // two apart.
    const fs::path target = (folder / entry.name).lexically_normal();
    if (!target.native().starts_with(folder.native())) {
        throw std::runtime_error(fmt::format("{} lies outside of the folder", entry.name));
    }
    // A name that ends in a slash is a folder and has no content to write.
    if (!target.has_filename()) {
        fs::create_directories(target);
        return;
    }
    if (fs::exists(target)) {
        throw std::runtime_error(fmt::format("{} exists already", target.native()));
    }
    fs::create_directories(target.parent_path());
    WriteFile(archive, index, target, bytesLeft);
    // Set after the file is closed, since writing would change the time again. The entry's time
    // serves for both access and modification.
    const utimbuf times{entry.mtime, entry.mtime};
    utime(target.c_str(), &times);
}

void ExtractAll(const Archive& archive, const fs::path& folder, Limits limits = {}) {
    fs::create_directories(folder);
    // Canonical needs a folder that exists, hence the creation before it. The empty part appends
    // the separator that ExtractEntry relies on.
    const fs::path fullPath = fs::canonical(folder) / "";
    const auto count = static_cast<uint64_t>(zip_get_num_entries(archive.get(), 0));
    if (count > limits.files) {
        throw std::runtime_error("it holds too many files");
    }
    for (uint64_t i = 0; i < count; ++i) {
        // Limits is a copy, so the bytes run down across all entries of this archive without
        // touching the caller's value.
        ExtractEntry(archive, i, fullPath, limits.bytes);
    }
}

template <class Work>
bool Try(const char* operation, const char* failure, Work&& work) {
    try {
        work();
        return true;
    } catch (const std::exception& error) {
        VarnLogger::LogError(
            fmt::format("ZipUtils::{}, Failed {} with message: {}", operation, failure, error.what()));
        return false;
    }
}

}  // namespace

bool Zip(const fs::path& folder, const fs::path& archive, Compression compression, bool includeBaseFolder) {
    return Try("Zip", "zipping folder", [&] {
        // ZIP_EXCL makes an existing archive an error. Libzip writes the new file only in
        // zip_close, after the walk, so an archive placed inside the folder does not pack itself.
        Archive zip = OpenFile(archive, ZIP_CREATE | ZIP_EXCL);
        const fs::path source = fs::canonical(folder);
        // Names are relative to this. For /a/photos/x.png the entry is x.png, or photos/x.png with
        // the base folder included.
        const fs::path base = includeBaseFolder ? source.parent_path() : source;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source)) {
            // Folders get no entries of their own, so empty ones are lost.
            if (entry.is_regular_file()) {
                AddFile(zip, entry, entry.path().lexically_relative(base), compression);
            }
        }
        // Libzip writes no file for an archive without entries, which would otherwise pass as
        // success.
        if (zip_get_num_entries(zip.get(), 0) == 0) {
            throw std::runtime_error("there are no files in it");
        }
        if (zip_close(zip.get()) != 0) {
            Fail(zip);
        }
        // A successful close has freed the handle already, and discarding it again would be a
        // double free. After a failed one it is still owned, so Fail can read its error.
        zip.release();
    });
}

bool Extract(const fs::path& archive, const fs::path& folder) {
    return Try("Extract", "unzipping archive", [&] { ExtractAll(OpenFile(archive, ZIP_RDONLY), folder); });
}

bool ExtractContent(std::string_view content, const fs::path& folder, Limits limits) {
    return Try("Extract", "unzipping archive", [&] {
        // The 0 tells libzip not to free the content. It stays the caller's and must live until
        // the unpacking is done, which it does within this call.
        ExtractAll(Open(zip_source_buffer_create(content.data(), content.size(), 0, nullptr), ZIP_RDONLY),
                   folder, limits);
    });
}

}  // namespace Varnholt::ZipUtils
