#pragma once

#include <span>
#include <string>

#include <vorbis/vorbisfile.h>

// Decodes an OGG file piece by piece.
class OggReader {
public:
    explicit OggReader(const std::string& path);
    ~OggReader();
    OggReader(const OggReader&) = delete;

    // False for what is no sound, or has more than two channels.
    bool IsOpen() const { return isOpen; }
    int Channels();
    int Rate();
    int64_t Frames();

    void Seek(int64_t frame);
    // Fills the room with samples, all channels in turn; fewer only at the end.
    size_t Read(std::span<int16_t> room);

private:
    OggVorbis_File ogg{};
    bool isOpen = false;
};
