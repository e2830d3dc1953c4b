#pragma once

#include <QtGlobal>

// Remembers when an item became visible. Presses are ignored until it has been drawn. If it has appeared by
// itself, they are ignored for a moment longer, because they were aimed at what was there before.
class Sight {
public:
    void Comes(); // visible from the next frame on
    bool TakesPresses() const;

    static void AllComes();  // the whole scene, or what a popup has covered
    static void Close();     // at the end of the game
    static void NotePress(); // what it opens is expected
    // Called by the window for each frame, from the render thread.
    static void PictureBegins();
    static void PictureIsShown();

private:
    bool IsKnown() const;

    qint64 first = 0; // the first frame that shows it
    bool isAsked = true;
};
