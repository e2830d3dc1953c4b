import QtQuick
import Tavirel.Tests

// Calls a method that throws in each way that QML has.
Probe {
    id: root
    property int answer: 1

    function ask() { answer = root.Fail(); label = "went on" }
    function askLater() { Qt.callLater(root.Fail) }
    function change() { many = 1 }
    onActiveChanged: root.Fail()
    Component.onCompleted: fewChanged.connect(root.Fail)
}
