#include "OnClickAudioHelper.h"

#include "platform/ui/Button.h"

void OnClickAudioHelper::Started()
{
    auto *button = qobject_cast<Button *>(parentItem());
    if (!button || clip.value().isEmpty())
        return;
    source.SetClip(clip);
    button->AddClick([self = Ref(this)] {
        if (self)
            self->source.Play();
    });
}

#include "moc_OnClickAudioHelper.cpp"
