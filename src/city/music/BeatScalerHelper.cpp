#include "BeatScalerHelper.h"

#include "platform/services/Sounds.h"

#include <algorithm>
#include <cmath>

void TargetIcon::Follow(float loudness, float seconds)
{
    constexpr float Unseen = 0.002f; // saves frames that would look the same
    const float target = 1 + loudness * sensitivity * scaleMultiplier;
    if (std::abs(target - pulse) < Unseen)
        return;
    pulse += (target - pulse) * std::min(seconds * smoothSpeed, 1.0f);
    iconObject.Do([this](SceneObject &icon) {
        if (initialScale == 0)
            initialScale = icon.scale();
        icon.setScale(initialScale * pulse);
    });
}

void BeatScalerHelper::Update(float seconds)
{
    for (const auto &icon : icons)
        icon->Follow(Sounds::MusicBand(icon->frequencyBand), seconds);
}

#include "moc_BeatScalerHelper.cpp"
