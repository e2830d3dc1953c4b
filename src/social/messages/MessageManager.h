#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Record.h"
#include "platform/ui/VirtualList.h"

class Button;
class FetchedList;
class Later;
class Picture;
class Say;
struct Friend;

// The player's inbox: news, presents, and who wants to join his clan. One letter lies open; what can be done
// with it is one button.
class MessageManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    // --- its parts, once it is built
    SCENE_REF(FetchedList, msgGrid)
    SCENE_REF(SceneObject, letter) // the open one
    SCENE_REF(Say, showTitle)
    SCENE_REF(Say, showMsg)
    SCENE_REF(Picture, image)
    SCENE_REF(Button, action)
    SCENE_REF(Say, actionText)
    SCENE_REF(SceneObject, profileButton) // of whoever has sent it
    SCENE_REF(SceneObject, forwardButton) // to a friend
    SCENE_VALUE(bool, isOpen, true)       // in this build
    SCENE_VALUE(int, newMsg, 0)           // that the player hasn't seen

public:
    static inline Ref<MessageManager> Instance;
    using SceneObject::SceneObject;

    enum Type {
        Gift,
        Msg,
        link,
        auction_gift,
        member_accept,
        birthday,
        profile_gift,
        souvenir,
        souvenir_city
    };

    struct Message {
        int id = 0;
        QString type;
        QString title;
        QString msg;
        QString link; // an address, a player or a price, by the type
        QString gift; // a code
        QString icon; // an avatar
        bool seen = false;
        QString clients; // "All" for one that everybody has

        void Fields(FieldList &list);
        Type Kind() const;
        const char *Art() const;
        bool IsNew() const { return !seen && clients != QStringLiteral("All"); }
        bool IsAnonymous() const { return title.contains(QStringLiteral("ناشناس")); }
    };

    std::vector<Message> messages;
    Message shown; // the open one; id 0 while there is none

    Q_INVOKABLE void GetMessages();
    Q_INVOKABLE void ShowMsgPanel();
    void ShowMsg(const Message &message);
    Q_INVOKABLE void OnSelectButton();
    Q_INVOKABLE void ShowProfile();
    Q_INVOKABLE void Forward();
    void PassOn(const Friend &player, int price); // the avatar of the open letter
    void CheckUnSeenMessages();

signals:
    void MemberWelcomed(const QString &playerId); // who has asked to join the player's clan

protected:
    void Created() override { Instance = this; }

private:
    Task Fetch();
    Task PassOnTo(QString clientId, QString vnnToken, Message won, int price);
    void ShowRows(VirtualList::Place place = VirtualList::Begin);
    void ShowFirstNew();
    void CheckMsg();
    void SeenMsg(int id);
    void SetButton(Type type, bool isAnonymous);
    void BuyAvatar();
};
