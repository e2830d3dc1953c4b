#include "Later.h"

#include "Panels.h"
#include "WayBack.h"
#include "look/Popup.h"
#include "platform/Scenes.h"

Later::Later(QQuickItem *parent) : SceneObject(parent)
{
    SetActive(false);
}

// The screens of all features lie side by side in the scene: the last one that was opened on top, popups
// above pages.
void Later::Build()
{
    if (built)
        return;
    const auto named = type.value().isEmpty() ? nullptr : Scenes::Find(type);
    if (named)
        named->setParent(this); // whose names its file may use
    built = Instantiate<SceneObject>(named ? named.get() : screen, Panels::instance);
    On(built, &SceneObject::ActiveChanged, [this] { SetActive(built->ActiveSelf()); });

    const bool isPopup = qobject_cast<Popup *>(built.OrNull());
    built->setZ(isPopup ? 1 : z());
    const char *const wish = isPopup ? SIGNAL(closeAsked()) : SIGNAL(backAsked());
    if (leaves && built->metaObject()->indexOfSignal(wish + 1) >= 0) // it is declared in QML
        connect(&*built, wish, this, SLOT(Leave()));
}

void Later::Enabled()
{
    try {
        Build();
        built->SetActive(true);
        built->MoveToLast();
        WayBack::Forget(this);
    } catch (...) {
        SetActive(false);
        throw;
    }
}

void Later::Disabled()
{
    if (!built)
        return;
    built->SetActive(false);
    if (!kept)
        Destroy(std::exchange(built, nullptr));
}

// Asked by the screen, which may have seen to it itself.
void Later::Leave()
{
    Guarded(this, [this] {
        const auto ui = Panels::instance;
        if (WayBack::Return(this) || !ActiveSelf())
            return;
        qobject_cast<Popup *>(built.OrNull()) ? ui->OpenPopup(this) : ui->OpenPanel(ui->mainMenu);
    });
}

#include "moc_Later.cpp"
