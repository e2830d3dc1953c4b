import QtQuick
import Tavirel

LoadingPanelHelper {
    anchors.fill: parent
    active: false
    loadingPanelTextEn: english
    loadingPanelTextFa: persian

    component Line: Say { y: 190; width: parent.width; height: 60; maxLines: 1; smallest: 22; font { pixelSize: 32; weight: Font.Bold } }
    Veil { }
    SceneObject {
        anchors.centerIn: parent
        width: 560; height: 280
        Panel { anchors.fill: parent }
        Spinner { x: 230; y: 56; width: 100; height: 100 }
        Line { id: english; active: !Language.farsi; text: "Please wait ..." }
        Line { id: persian; active: Language.farsi; text: "لطفا صبر کنید ..." }
    }
}
