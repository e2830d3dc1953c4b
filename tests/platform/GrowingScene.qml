import QtQuick
import Tavirel
import Tavirel.Tests

// Each binding reads more than four values, and even more when the last one changes.
Probe {
    id: root
    sum: few + few + few + few + (many > 0 ? many + many + many : 0)
    width: few + few + few + few + (many > 0 ? many + many + many : 0)
    friendly: Probe {
        height: root.width + root.width + root.width + root.width
            + (Language.farsi ? 0 : root.width + root.width + root.width)
    }
}
