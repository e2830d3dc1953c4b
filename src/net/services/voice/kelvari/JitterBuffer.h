#pragma once

#include <QByteArray>

#include <map>

// Puts the frames of a voice in order, and holds back a few, so that one that comes a little late is still in
// time. How many depends on how late they have come.
class JitterBuffer {
public:
    // False when its time is over, or it is there already.
    bool Put(quint16 number, bool isLast, const QByteArray &frame);

    struct Next {
        enum Kind {
            Frame,
            Lost,  // its content is the frame after it, if that is there
            Early, // the voice has just begun
            Over
        };
        Kind kind;
        QByteArray content = {};
        int missing = 0; // lost ones in a row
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
    qint64 newest = -1; // numbers, without a limit
    qint64 next = 0;
    bool isPlaying = false;
    size_t delay = 2; // frames
    int missing = 0, held = 0;
};
