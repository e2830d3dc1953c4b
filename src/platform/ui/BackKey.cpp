#include "BackKey.h"

namespace {

bool pressed = false;

}

bool BackKey::Pressed()
{
    return pressed;
}

void BackKey::Press()
{
    pressed = true;
}

void BackKey::EndFrame()
{
    pressed = false;
}
