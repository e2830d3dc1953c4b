#pragma once

class SceneObject;

// Works any screen from a keyboard: the arrows turn the pages of the carousel that lies on top, or scroll the
// list, and Enter presses the button that a player would press next.
class ScreenKeys {
public:
    static void Press(int key); // one of Qt::Key
    static bool AreMeant();     // for the screen that is there, or it has just come by itself
    static void EnterIsTyped(); // into a field: a second one isn't meant for what that opens
    static bool FindField();    // for whoever begins to type: it has the focus then
    // Whether a touch in its middle would reach it: what lies below a popup isn't on top.
    static bool IsOnTop(const SceneObject &item);
};
