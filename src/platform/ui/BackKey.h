#pragma once

// The phone's back key, on a desktop Escape.
class BackKey {
public:
    // True during the frame after the key went down.
    static bool Pressed();
    static void Press();

private:
    friend class FrameLoop;
    static void EndFrame();
};
