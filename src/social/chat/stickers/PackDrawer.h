#pragma once

#include "platform/ui/VirtualList.h"
#include "shop/stickers/PackToShow.h"

class Chat;

// The drawer below a chat, with stickers or phrases to send and to buy. A screen places a PackDrawerView.
class PackDrawer : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(Chat, chat) // where messages are sent
    SCENE_REF(VirtualList, list)
    SCENE_REF(VirtualList, tabs) // one for each pack
    SCENE_TEMPLATE(heading)
    SCENE_TEMPLATE(hint)     // shown if there are no packs
    SCENE_TEMPLATE(stickers) // a row of them
    SCENE_TEMPLATE(phrases)
    SCENE_TEMPLATE(stickerOffer)
    SCENE_TEMPLATE(phraseOffer)
    SCENE_TEMPLATE(tab)

public:
    enum Kind { Stickers, Phrases };
    Q_ENUM(Kind)
    SCENE_VALUE(Kind, kind, Stickers)
    SCENE_VALUE(int, chosenTab, 0)

    using SceneObject::SceneObject;

    Q_INVOKABLE void Open(PackDrawer::Kind kind); // closes it if it is already open with this kind
    Q_INVOKABLE void Close() { SetActive(false); }
    Q_INVOKABLE void GoToPack(int packId); // for example from a sticker in a message

signals:
    void StickerChosen(int packId, int stickerId);
    void PhraseChosen(const QString &text); // in the player's language

protected:
    void Created() override;

private:
    struct Row {
        enum Type { Heading, Things, Hint, Offer } type;
        int pack = 0;     // an index in `packs`
        int first = 0;    // the index of the first sticker or phrase
        Words words = {}; // for headings and hints
    };

    int CellCount(const VirtualList &list) override;
    float CellSize(const VirtualList &list, int index) override;
    Ref<SceneObject> Cell(VirtualList &list, int index) override;
    Ref<SceneObject> Tab(int index);
    Ref<SceneObject> Line(const PackToShow &pack, int first);
    Ref<SceneObject> Offer(const PackToShow &pack);
    void SelectSticker(const PackThing &sticker);
    void SelectChat(const PackThing &phrase);
    void FollowList();
    void ChooseTab(int pack);
    void RefreshData(VirtualList::Place place);
    int PerLine() const { return kind == Stickers ? 4 : 2; }

    std::vector<PackToShow> packs;
    std::vector<Row> rows;
    bool isOnWay = false; // while it scrolls to a pack
};
