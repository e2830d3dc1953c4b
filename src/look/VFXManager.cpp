#include "VFXManager.h"

#include "Caption.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

const QString Key = u"current_vfx_mode"_s;

}

VFXMode VFXManager::CurrentVFXMode()
{
    const auto mode = VFXMode(Preferences::Int(Key));
    return mode == VFXMode::Low || mode == VFXMode::High ? mode : VFXMode::None;
}

void VFXManager::SetCurrentVFXMode(VFXMode mode)
{
    Preferences::SetInt(Key, int(mode));
    changes = changes + 1;
}

void VFXManager::SetVFX()
{
    SetCurrentVFXMode(VFXMode((int(CurrentVFXMode()) + 1) % 3));
    Enabled();
}

void VFXManager::Enabled()
{
    static const Words Names[] = { { u"Off"_s, u"خاموش"_s },
                                   { u"Low"_s, u"کم"_s },
                                   { u"High"_s, u"زیاد"_s } };
    buttonText->SetWords(Names[int(CurrentVFXMode())]);
}

#include "moc_VFXManager.cpp"
