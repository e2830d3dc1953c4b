#pragma once

// The phone's back key, or Escape on desktops.
class BackKey {
public:
    // True for one frame after the key was pressed.
    static bool Pressed();
    static void Press();

private:
    friend class FrameLoop;
    static void EndFrame();
};
