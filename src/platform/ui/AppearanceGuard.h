#pragma once

#include <QtGlobal>

// Remembers when an item became visible. Presses are ignored until it has been drawn. If it has appeared by
// itself, they are ignored for a moment longer, because they were aimed at what was there before.
class AppearanceGuard {
public:
    void OnShown(); // visible from the next frame on
    bool AcceptsPresses() const;

    static void OnAllShown(); // the whole scene, or what a popup has covered
    static void Close();      // at the end of the game
    static void OnPressed();  // what it opens is expected
    // Called by the window for each frame, from the render thread.
    static void OnFrameBegun();
    static void OnFrameShown();

private:
    bool IsKnown() const;

    qint64 first = 0; // the first frame that shows it
    bool isAsked = true;
};
