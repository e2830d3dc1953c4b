#include "VibrateManager.h"

#include "platform/services/NativeBridge.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Toggle.h"

using namespace Qt::StringLiterals;

namespace {

const QString Vibrator = u"vibrator"_s, Setting = u"vibration"_s;

}

bool VibrateManager::VibrateOn()
{
    return Preferences::Int(Setting, 1) == 1;
}

void VibrateManager::Vibrate()
{
    if (VibrateOn())
        NativeBridge::Call(Vibrator, u"vibrate"_s);
}

void VibrateManager::Created()
{
    On(toggle, &Toggle::Switched, [](bool isOn) { Preferences::SetInt(Setting, isOn); });
}

void VibrateManager::Enabled()
{
    canVibrate = NativeBridge::Has(Vibrator);
    toggle->SetQuietly(VibrateOn());
}

#include "moc_VibrateManager.cpp"
