#include "StateAnimator.h"

void StateAnimator::Trigger(const QString &name)
{
    if (!ActiveInScene())
        return;
    const auto found = triggers.value().constFind(name);
    if (found == triggers.value().constEnd())
        qWarning("%s has no trigger %s", metaObject()->className(), qPrintable(name));
    else
        Enter(found->toString());
}

void StateAnimator::Enter(const QString &state)
{
    if (state == QQuickItem::state())
        setState({}); // so that it begins anew
    setState(state);
    emit StateEntered(state);
}

void StateAnimator::Enabled()
{
    Enter(initial);
}

#include "moc_StateAnimator.cpp"
