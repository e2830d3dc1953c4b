#pragma once

#include <QByteArray>

#include <memory>

// Reads an Ogg Vorbis sound, or one channel as AudioUtil::ToWavFile writes it, frame by frame: two samples
// each, left and right, as loud as 1.
class SoundFile {
public:
    static constexpr int Rate = 44100;

    explicit SoundFile(const QByteArray &content); // which must outlive it when it is raw data
    ~SoundFile();

    // Adds up to this many frames to `stereo`, each sample times the gain that `gain` gives for it.
    // Fewer at the sound's end, unless it loops.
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

    // Of the whole sound, without decoding it.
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
