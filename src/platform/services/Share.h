#pragma once

#include "Clipboard.h"
#include "NativeBridge.h"

// Shares a text with another program. On desktops, it is copied to the clipboard instead.
class Share {
public:
    static void Text(const QString &text)
    {
        if (!NativeBridge::Call(QStringLiteral("com.vexa.gameservices.Bridge"), QStringLiteral("Share"),
                                { text }))
            Clipboard::SetText(text);
    }
};
