/*
 * Compresses a finished sound to Ogg Vorbis and writes it piece by piece. The encoder puts out its
 * headers while it is being built, then takes samples in portions and drains each one through
 * blocks, packets and pages before the next comes in. A last call without samples ends the stream.
 */
#include "tools/soundmaker/SoundFile.h"

#include <vorbis/vorbisenc.h>

#include <fstream>
#include <stdexcept>

namespace SoundMaker {

namespace {

constexpr float QUALITY = 0.4f;  // from -0.1 to 1

/// Turns samples into the packets of the codec, and these into pages of the file.
class Encoder {
public:
    Encoder(std::ofstream& file, int sides) : file(file) {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, sides, SAMPLE_RATE, QUALITY) != 0) {
            throw std::runtime_error("the encoder refuses its settings");
        }
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_stream_init(&stream, 1);
        WriteHeaders();
    }
    // The library's structs hold pointers to memory of their own and to one another, so a copy
    // would free the same memory twice.
    Encoder(const Encoder&) = delete;
    ~Encoder() {
        // Cleared in reverse order of setup: the block and the state refer to what was set up
        // before them, so info goes last.
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }

    void Write(const Stereo& sound, size_t start, size_t count) {
        float** buffer = vorbis_analysis_buffer(&state, static_cast<int>(count));
        for (int side = 0; side < info.channels; ++side) {
            const Samples& samples = side == 0 ? sound.left : sound.right;
            for (size_t i = 0; i < count; ++i) {
                buffer[side][i] = static_cast<float>(std::clamp(samples[start + i], -1.0, 1.0));
            }
        }
        Encode(count);
    }

    // A count of zero tells the library that the sound is over. It then hands out what it still
    // holds and marks the last packet, so no Write may follow.
    void Finish() { Encode(0); }

private:
    void WriteHeaders() {
        ogg_packet packets[3];
        vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
        for (ogg_packet& packet : packets) {
            ogg_stream_packetin(&stream, &packet);
        }
        // Flushing forces the headers out even on pages that aren't full, since the format wants
        // the sound to begin on a fresh page.
        for (ogg_page page; ogg_stream_flush(&stream, &page) != 0;) {
            WritePage(page);
        }
    }

    void Encode(size_t count) {
        vorbis_analysis_wrote(&state, static_cast<int>(count));
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet) == 1;) {
                ogg_stream_packetin(&stream, &packet);
                // Packets wait here until a page is full; the end mark on the last packet pushes
                // out the rest.
                for (ogg_page page; ogg_stream_pageout(&stream, &page) != 0;) {
                    WritePage(page);
                }
            }
        }
    }

    void WritePage(const ogg_page& page) {
        file.write(reinterpret_cast<const char*>(page.header), page.header_len);
        file.write(reinterpret_cast<const char*>(page.body), page.body_len);
    }

    std::ofstream& file;
    vorbis_info info{};
    vorbis_comment comment{};
    vorbis_dsp_state state{};
    vorbis_block block{};
    ogg_stream_state stream{};
};

}  // namespace

void WriteSoundFile(const std::string& file, const Stereo& sound, bool isStereo) {
    constexpr size_t PORTION = 4096;
    std::ofstream stream(file, std::ios::binary);
    Encoder encoder(stream, isStereo ? 2 : 1);
    const size_t length = sound.left.size();
    for (size_t start = 0; start < length; start += PORTION) {
        // A length of 10000 gives portions of 4096, 4096 and 1808, never an empty one, which would
        // end the stream early.
        encoder.Write(sound, start, std::min(PORTION, length - start));
    }
    encoder.Finish();
    stream.close();
    // A failed open or write leaves its mark on the stream, so one check after closing covers them
    // all.
    if (!stream) {
        throw std::runtime_error(file + ": the file can't be written");
    }
}

}  // namespace SoundMaker
