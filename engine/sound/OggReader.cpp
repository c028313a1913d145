/*
 * Reads 16-bit samples through vorbisfile from one position, which Seek sets and Read moves on.
 * The constructor decides whether the file is usable; the other methods need it open, so IsOpen
 * has to be asked first.
 */
#include "OggReader.h"

OggReader::OggReader(const std::string& path) {
    if (ov_fopen(path.c_str(), &ogg) != 0) {
        return;
    }
    isOpen = Channels() <= 2 && Frames() > 0;
    if (!isOpen) {
        // Closed here, since the destructor only clears what counts as open.
        ov_clear(&ogg);
    }
}

OggReader::~OggReader() {
    if (isOpen) {
        ov_clear(&ogg);
    }
}

int OggReader::Channels() { return ov_info(&ogg, -1)->channels; }
int OggReader::Rate() { return static_cast<int>(ov_info(&ogg, -1)->rate); }
int64_t OggReader::Frames() { return ov_pcm_total(&ogg, -1); }

void OggReader::Seek(int64_t frame) { ov_pcm_seek(&ogg, frame); }

size_t OggReader::Read(std::span<int16_t> room) {
    size_t count = 0;
    // One call of ov_read often gives less than was asked for, so it is repeated until the room is
    // full. Zero is the end, and other errors end it too.
    while (count < room.size()) {
        int section = 0;
        const long bytes =
            ov_read(&ogg, reinterpret_cast<char*>(room.data() + count),
                    static_cast<int>((room.size() - count) * sizeof(int16_t)), 0, sizeof(int16_t), 1, &section);
        if (bytes == OV_HOLE) {
            continue;  // a damaged piece is left out
        }
        if (bytes <= 0) {
            break;
        }
        count += static_cast<size_t>(bytes) / sizeof(int16_t);
    }
    return count;
}
