#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Record.h"
#include "platform/ui/VirtualList.h"

class Button;
class Caption;
class FetchedList;
class LazyScreen;
class Picture;
struct Friend;

// The player's inbox: news, gifts and requests to join his clan. One message is open, with a button to act.
class MessageManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    // --- set by the page when it is created
    SCENE_REF(FetchedList, msgGrid)
    SCENE_REF(SceneObject, letter) // the open message
    SCENE_REF(Caption, showTitle)
    SCENE_REF(Caption, showMsg)
    SCENE_REF(Picture, image)
    SCENE_REF(Button, action)
    SCENE_REF(Caption, actionText)
    SCENE_REF(SceneObject, profileButton) // shows the sender
    SCENE_REF(SceneObject, forwardButton) // sends it to a friend
    SCENE_VALUE(bool, isOpen, true)       // false if this build has no inbox
    SCENE_VALUE(int, newMsg, 0)           // unread messages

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
        QString link; // a URL, a player or a price, depending on the type
        QString gift; // a gift code
        QString icon; // the id of an avatar
        bool seen = false;
        QString clients; // "All" if it was sent to everybody

        void Fields(FieldList &list);
        Type Kind() const;
        const char *Art() const;
        bool IsNew() const;
        bool IsAnonymous() const { return title.contains(QStringLiteral("ناشناس")); }
    };

    std::vector<Message> messages;
    Message shown; // the open one; id 0 if there is none

    Q_INVOKABLE void GetMessages();
    Q_INVOKABLE void ShowMsgPanel();
    void ShowMsg(const Message &message);
    Q_INVOKABLE void OnSelectButton();
    Q_INVOKABLE void ShowProfile();
    Q_INVOKABLE void Forward();
    void PassOn(const Friend &player, int price); // sends the avatar in the open message
    void CheckUnSeenMessages();

signals:
    void MemberWelcomed(const QString &playerId); // accepts a request to join the clan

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
