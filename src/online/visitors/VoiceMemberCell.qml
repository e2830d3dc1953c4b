import QtQuick
import Tavirel

// A member of the spectators' voice chat.
VisitorsCellView {
    id: cell

    width: 140; height: 168
    isVoiceMember: true
    basePlayer: portrait
    voiceMemberUIHelper: member

    Visitor {
        id: portrait
        x: 20; y: 22; width: 100; height: 100
        avatarImage: frame.portrait
        nickName: frame.label
        borderImage: frame.border
        kingBorder: frame.kingBorder
        AvatarFrame { id: frame; anchors.fill: parent }
    }
    VisitorVoiceMemberUIHelper {
        id: member
        anchors.fill: parent
        Button {
            anchors.fill: parent
            usable: !member.isMe
            onClicked: member.OnClickAvatarInVisitorVoicePanel()
        }
        VoiceMark {
            active: member.speakerOn
            x: 88; y: 86
            speaks: member.speaking || visitorVoice.speaking.indexOf(member.playerId) >= 0
            muted: member.muted
        }
    }
}
