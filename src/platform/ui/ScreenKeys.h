#pragma once

class SceneObject;

// Keyboard control for all screens: arrow keys turn the pages of the topmost carousel or scroll the list, and
// Enter presses the default button.
class ScreenKeys {
public:
    static void Press(int key);   // one of Qt::Key
    static bool AreAccepted();    // false just after the screen has appeared by itself
    static void OnEnterInField(); // after Enter in a text field: ignores a second one, which would press a
                                  // button on the next screen
    static bool FindField();      // focuses the topmost text field when the player starts to type
    // Whether a click in its middle would reach it, and not a popup above it.
    static bool IsOnTop(const SceneObject &item);
};
