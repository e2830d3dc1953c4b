import QtQuick
import Tavirel

// Records a voice message, and sends it.
SceneObject {
    id: bar

    property Chat chat
    readonly property MicrophoneRecorder recorder: chat.recorder
    readonly property real room: 720 - 112 - 212 // between the buttons

    width: 720; height: 112

    Shortcut {
        sequence: "Space"; autoRepeat: false; enabled: bar.visible
        onActivated: bar.recorder.OnPointerClick()
    }
    WholeWindow { Rectangle { y: -parent.y; width: parent.width; height: parent.height; color: Theme.bar } }
    IconButton {
        x: Theme.from(14, width, 720); y: 14; width: 84; height: 84
        icon: "trash"
        onClicked: bar.chat.ResetRecording()
    }

    Plate {
        visible: !!bar.recorder.voiceSpectrum
        x: Theme.from(112, width, 720); y: 16; width: bar.room - 90; height: 80
        radius: 20; color: Theme.wave
    }
    Picture {
        active: !!bar.recorder.voiceSpectrum
        x: Theme.from(122, width, 720); y: 20; width: bar.room - 110; height: 72
        source: bar.recorder.voiceSpectrum; keepShape: false
    }
    Caption {
        active: !bar.recorder.voiceSpectrum
        x: Theme.from(112, width, 720); width: bar.room - 90; height: 112
        alignment: Theme.start | Qt.AlignVCenter
        en: bar.recorder.isRecording ? "Listening…" : "Tap and speak"
        fa: bar.recorder.isRecording ? "گوش می‌دهم…" : "بزن و حرف بزن"
        color: bar.recorder.isRecording ? Theme.ivory : Theme.mist
        maxLines: 2; shrinks: true; font: Theme.text
    }
    Caption {
        x: Theme.from(112 + bar.room - 84, width, 720); width: 84; height: 112
        text: bar.recorder.recordingTimeText
        font: Theme.label
    }

    Button {
        id: microphone
        x: Theme.from(720 - 204, width, 720); y: 14; width: 84; height: 84
        scale: bar.recorder.isRecording ? 1.2 : 1
        Behavior on scale { NumberAnimation { duration: 500 } }
        onClicked: bar.recorder.OnPointerClick()
        onPressedChanged: if (pressed) bar.recorder.OnPointerDown(); else bar.recorder.OnPointerUp()
        Plate {
            anchors.fill: parent
            radius: 42; color: Qt.lighter(Theme.pomegranate, 1.15); lower: Theme.pomegranate; gloss: true
            opacity: microphone.pressed ? 0.8 : 1
        }
        Picture {
            anchors.centerIn: parent; width: 42; height: 42
            source: bar.recorder.isRecording ? "icons/pause" : "icons/mic"
        }
    }
    Button {
        id: send
        x: Theme.from(720 - 98, width, 720); y: 14; width: 84; height: 84
        usable: bar.recorder.readyToSend && bar.chat.canWrite
        onClicked: bar.chat.SendRecording()
        Plate {
            anchors.fill: parent
            radius: 42; color: send.usable ? Qt.lighter(Theme.turquoise, 1.15) : Theme.raised
            lower: send.usable ? Theme.turquoise : Theme.deep; gloss: send.usable
            opacity: send.pressed ? 0.8 : 1
        }
        Picture {
            anchors.centerIn: parent; width: 42; height: 42
            source: Language.farsi ? "icons/send_left" : "icons/send"
            tint: send.usable ? Theme.ivory : Theme.mist
        }
    }
}
