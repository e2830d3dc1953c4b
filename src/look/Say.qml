import QtQuick
import Tavirel

// A text in both languages; the one in use is shown.
RtlLabel {
    property string en
    property string fa
    text: Language.farsi ? fa : en
}
