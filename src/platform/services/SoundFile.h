#pragma once

#include <QByteArray>

#include <memory>

// Decodes an Ogg Vorbis sound, or a mono WAV made by AudioUtil::ToWavFile, to stereo frames between -1 and 1.
class SoundFile {
public:
    static constexpr int Rate = 44100;

    explicit SoundFile(const QByteArray &content); // the content must outlive it if it is raw data
    ~SoundFile();

    // Adds up to this many frames to `stereo`, multiplied by the result of `gain`, which is called for each.
    // Adds fewer only at the sound's end, unless it loops.
    template <class Gain>
    int AddTo(float *stereo, int frames, bool loops, Gain gain)
    {
        int done = 0;
        while (done < frames) {
            const Piece piece = Read(frames - done, loops);
            if (piece.frames == 0)
                break;
            for (int i = 0; i < piece.frames; ++i, ++done) {
                const float now = gain();
                stereo[2 * done] += piece.left[i] * now;
                stereo[2 * done + 1] += piece.right[i] * now;
            }
        }
        return done;
    }

    // Calculated without decoding the sound.
    static float Seconds(const QByteArray &content);

private:
    struct Piece {
        const float *left = nullptr, *right = nullptr;
        int frames = 0;
    };
    Piece Read(int frames, bool loops);

    struct Decoder;
    std::unique_ptr<Decoder> decoder;
};
