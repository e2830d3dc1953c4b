#pragma once

#include "Clipboard.h"
#include "NativeBridge.h"

// Hands a text to another program that the player chooses. A desktop has no such choice: there it waits on
// the clipboard.
class Share {
public:
    static void Text(const QString &text)
    {
        if (!NativeBridge::Call(QStringLiteral("com.vexa.gameservices.Bridge"), QStringLiteral("Share"),
                                { text }))
            Clipboard::SetText(text);
    }
};
