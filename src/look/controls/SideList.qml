import QtQuick
import Tavirel

// A list whose cells stand side by side. It begins where the language does.
VirtualList {
    horizontal: true; vertical: false
    mirrored: Language.farsi
}
