import QtQuick
import Tavirel

// Looks for something by its name; with a `filter` the player can ask for further choices.
SceneObject {
    id: bar

    property alias box: input
    property alias filter: filterButton
    signal searched(string text)
    signal filterAsked()

    width: 680; height: 84

    InputBox {
        id: input
        x: Theme.from(0, width, bar.width)
        width: parent.width - (filterButton.active ? 96 : 0)
        icon: "search"
        hintEn: "Search"; hintFa: "جستجو"
        onSubmitted: bar.searched(text)
    }
    IconButton { id: filterButton; active: false; x: Theme.from(bar.width - width, width, bar.width); width: 84; height: 84; icon: "filter"; onClicked: bar.filterAsked() }
}
