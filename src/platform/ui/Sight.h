#pragma once

#include <QtGlobal>

// Since when the player has something in sight. What hasn't been drawn yet takes no press, and what has come
// by itself a moment ago doesn't either: the press was on its way to what stood there before.
class Sight {
public:
    void Comes(); // with the next picture
    bool TakesPresses() const;

    static void AllComes();  // a scene, or what a popup has covered
    static void Close();     // the game has ended
    static void NotePress(); // what it opens doesn't come by itself
    // The window tells of its pictures, from the thread that draws them.
    static void PictureBegins();
    static void PictureIsShown();

private:
    bool IsKnown() const;

    qint64 first = 0; // picture with it
    bool isAsked = true;
};
