#include "LazyScreen.h"

#include "BackStack.h"
#include "Panels.h"
#include "look/Popup.h"
#include "platform/Scenes.h"

LazyScreen::LazyScreen(QQuickItem *parent) : SceneObject(parent)
{
    SetActive(false);
}

// All screens are siblings in the scene. The last one that was opened is on top, and popups are above pages.
void LazyScreen::Build()
{
    if (built)
        return;
    const auto named = type.value().isEmpty() ? nullptr : Scenes::Find(type);
    if (named)
        named->setParent(this); // its file can use the ids of this one
    built = Instantiate<SceneObject>(named ? named.get() : screen, Panels::instance);
    On(built, &SceneObject::ActiveChanged, [this] { SetActive(built->ActiveSelf()); });

    const bool isPopup = qobject_cast<Popup *>(built.OrNull());
    built->setZ(isPopup ? 1 : z());
    const char *const wish = isPopup ? SIGNAL(closeAsked()) : SIGNAL(backAsked());
    if (leaves && built->metaObject()->indexOfSignal(wish + 1) >= 0) // QML declares it, if at all
        connect(&*built, wish, this, SLOT(Leave()));
}

void LazyScreen::Enabled()
{
    try {
        Build();
        built->SetActive(true);
        built->MoveToLast();
        BackStack::Forget(this);
    } catch (...) {
        SetActive(false);
        throw;
    }
}

void LazyScreen::Disabled()
{
    if (!built)
        return;
    built->SetActive(false);
    if (!kept)
        Destroy(std::exchange(built, nullptr));
}

// Called after the screen's own handler, which may have closed it already.
void LazyScreen::Leave()
{
    Guarded(this, [this] {
        const auto ui = Panels::instance;
        if (BackStack::Return(this) || !ActiveSelf())
            return;
        qobject_cast<Popup *>(built.OrNull()) ? ui->ClosePopup(this) : ui->OpenPanel(ui->mainMenu);
    });
}

#include "moc_LazyScreen.cpp"
