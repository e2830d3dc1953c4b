import QtQuick
import Tavirel

// A horizontal list, which starts on the right in Persian.
VirtualList {
    horizontal: true; vertical: false
    mirrored: Language.farsi
}
