#pragma once

#include <QByteArray>

#include <map>

// Puts the frames of a voice in order, and delays them so that late ones can still be played. The delay
// adapts to how late they arrive.
class JitterBuffer {
public:
    // Returns false if the frame is too late or a duplicate.
    bool Put(quint16 number, bool isLast, const QByteArray &frame);

    struct Next {
        enum Kind {
            Frame,
            Lost,  // contains the following frame, if that has arrived
            Early, // the voice has just started, and is still being buffered
            Over
        };
        Kind kind;
        QByteArray content = {};
        int missing = 0; // consecutive lost frames
    };
    Next Take();

private:
    struct Waiting {
        QByteArray frame;
        bool isLast;
    };
    Next Begin();
    Next TakeFirst();
    Next Miss();
    void End(bool isInTime);

    std::map<qint64, Waiting> waiting;
    qint64 newest = -1; // numbers that don't wrap around
    qint64 next = 0;
    bool isPlaying = false;
    size_t delay = 2; // frames
    int missing = 0, held = 0;
};
