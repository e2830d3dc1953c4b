import QtQuick
import Tavirel

// The voice chat of the player's clan. Leaving the page also leaves the chat.
Page {
    id: page

    en: "Clan voice chat"; fa: "گفتگوی صوتی اکیپ"
    Component.onCompleted: {
        clanVoice.membersGrid = members
        clanVoice.memberRow = row
    }
    onBackAsked: clanVoice.LeaveVoice()

    ScrollView {
        width: 720; height: page.height - 112 - 230
        vertical: true
        content: members
        Rows { id: members; spacing: 12; margin: 16 }
    }
    Component {
        id: row
        ClanVoiceMember {
            id: member
            width: 720; height: 116
            basePlayer: look
            PlayerView { id: look; frame: player.frame; name: player.name; badge: player.badge; opens: true }
            PlayerRow {
                id: player
                x: 20
                mine: member.mine
                frame.crown.active: member.creator
                note {
                    en: [
                        member.creator ? "Founder" : member.admin ? "Admin" : "Member",
                        member.dueller ? "fighter" : "",
                        member.hasPermission ? "" : "can't speak"
                    ].filter(part => part).join(", ")
                    fa: [
                        member.creator ? "بنیان‌گذار" : member.admin ? "مدیر" : "عضو",
                        member.dueller ? "جنگجو" : "",
                        member.hasPermission ? "" : "اجازهٔ صحبت ندارد"
                    ].filter(part => part).join("، ")
                }
                IconButton {
                    active: member.permission
                    icon: member.hasPermission ? "check" : "lock"
                    face: member.hasPermission ? Theme.turquoiseDeep : Theme.pomegranate
                    onClicked: member.ChangePermissionState()
                }
                Button {
                    active: !member.mine
                    width: 70; height: 70
                    onClicked: member.ChangeMuteState()
                    VoiceMark {
                        anchors.centerIn: parent; scale: 1.3
                        speaks: member.speaks; muted: member.isMuted || !member.hasPermission
                    }
                }
            }
        }
    }

    Plate {
        y: page.height - 112 - 210; width: 720; height: 210
        radius: 44; lowerRadius: 0; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 3
    }
    component Bar: SceneObject {
        anchors.verticalCenter: parent.verticalCenter
        Rectangle { anchors.fill: parent; radius: 0.6; color: Theme.turquoise }
    }
    component Wave: VoiceSpectrum {
        active: clanVoice.onVoice
        y: page.height - 112 - 118; width: 18; height: 1
        scale: 3
        images: [b1, b2, b3, b4, b5, b6]
        Bar { id: b1 } Bar { id: b2; x: 3 } Bar { id: b3; x: 6 } Bar { id: b4; x: 9 } Bar { id: b5; x: 12 }
        Bar { id: b6; x: 15 }
    }
    Wave { x: 62 }
    Wave { x: 642 }
    ActionButton {
        active: clanVoice.voiceBtnParent
        x: 130; y: page.height - 112 - 170; width: 460; height: 112
        usable: clanVoice.voiceBtn
        icon: clanVoice.onVoice ? "mic" : "micoff"
        en: !clanVoice.voiceBtn ? "You can only listen" : clanVoice.onVoice ? "You're on air" : "Speak"
        fa: !clanVoice.voiceBtn ? "فقط می‌توانی گوش بدهی" : clanVoice.onVoice ? "صدایت می‌رسد" : "صحبت کن"
        onClicked: clanVoice.PushToTalk()
    }
}
