#pragma once

// Works any screen from a keyboard: the arrows turn the pages of the carousel that lies on top, or scroll the
// list, and Enter presses the button that a player would press next.
class ScreenKeys {
public:
    static void Press(int key); // one of Qt::Key
    static bool FindField();    // for whoever begins to type: it has the focus then
};
