#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"

#include "core/records/ModelTypes.h"
#include "platform/records/Record.h"

// What administrators pin above the public chat. The payload is a record that depends on the type.

NAMED_ENUM(PinType, int, None, Text, Voice, VexaOffer, Vote, CountDown, LiveGame, Video, VexaOfferTwo,
           DeriZavMessage, VexaOfferThree, VexaOfferFour, VexaOfferFive, Souvenirs)
NAMED_ENUM(PinState, int, NotActive, Active)

struct PinData {
    PinType Type = PinType::None;
    QString Payload = "";
    QString Message = "";
    PinState State = PinState::NotActive;

    void Fields(auto &list) { list("type", Type)("payload", Payload)("message", Message)("state", State); }

    template <class Record>
    static PinData Of(PinType type, const Record &record, const QString &message = QStringLiteral(""))
    {
        return { type, QString::fromLatin1(ToDocument(record).toUtf8().toBase64()), message,
                 PinState::Active };
    }
    // Throws if the payload isn't such a record.
    template <class Record>
    Record Read() const
    {
        const auto json =
            QByteArray::fromBase64Encoding(Payload.toLatin1(), QByteArray::AbortOnBase64DecodingErrors);
        if (!json)
            throw RecordError("the pin's payload isn't Base64");
        return FromDocument<Record>(QString::fromUtf8(*json));
    }
};

// Pins of one type with the same time are the same pin.
struct PinTextData {
    QString ClientName;
    QString Message;
    ::VerificationType VerificationType = ::VerificationType::None;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("c_name", ClientName)("message", Message)("c_verification", VerificationType)("created_at",
                                                                                           CreatedAt);
    }
};

struct PinVoiceData {
    QString ClientName;
    ::VerificationType VerificationType = ::VerificationType::None;
    QString Duration; // seconds
    QString ObjectId;
    QString BucketId;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("c_name", ClientName)("c_verification", VerificationType)("duration", Duration);
        list("object_id", ObjectId)("bucket_id", BucketId)("created_at", CreatedAt);
    }
};

// For all five types of offers, which show different parts of it. Texts are "English_Persian".
struct PinOfferData {
    QString Title;
    QString Info;
    int CoinValue = 0;
    int TicketValue = 0;
    int TicketDonateValue = 0;
    int LuckyValue = 0;
    int VipValue = 0; // days
    int AvatarIndex = 0;
    int SecondAvatarIndex = 0;
    int StickerPackIndex = 0; // -1 for none
    int BorderId = 0;         // -1 for none
    int BackCardId = 0;
    int BackCardTwoId = 0;
    int FrontCardId = 0;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("title", Title)("info", Info)("coin", CoinValue)("ticket", TicketValue);
        list("ticket_donate", TicketDonateValue)("lucky", LuckyValue)("vip", VipValue)("avatar", AvatarIndex);
        list("avatar2", SecondAvatarIndex)("sticker_pack", StickerPackIndex)("border", BorderId);
        list("back_card", BackCardId)("back_card_2", BackCardTwoId)("front_card", FrontCardId);
        list("created_at", CreatedAt);
    }
};

struct PinVoteData {
    QString ClientName;
    QString Title; // the question
    ::VerificationType VerificationType = ::VerificationType::None;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("c_name", ClientName)("title", Title)("c_verification", VerificationType)("created_at",
                                                                                       CreatedAt);
    }
};

struct PinLiveGameData {
    QString Title;
    QString TitleEn;
    QString Info;
    QString InfoEn;
    QString RoomId;
    QString GameMode;
    std::vector<RoomOnlinePlayer> Players; // in the order of their seats
    int TeamARoundScore = 0;
    int TeamBRoundScore = 0;
    int VisitorsCount = 0;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("title", Title)("title_en", TitleEn)("info", Info)("info_en", InfoEn)("id", RoomId);
        list("game_mode", GameMode)("players", Players)("team_a_score", TeamARoundScore);
        list("team_b_score", TeamBRoundScore)("visitor_count", VisitorsCount)("created_at", CreatedAt);
    }
};

struct PinVideoData {
    QString Message;
    QString Action; // a link that opens instead of the video
    QString Url;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("message", Message)("action", Action)("url", Url)("created_at", CreatedAt);
    }
};

struct PinDeriZavData {
    QString MessageTypeStr; // the name of a DeriZavMessageType
    QString ButtonText;
    QString Message;
    QString Payload;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("type", MessageTypeStr)("button_text", ButtonText)("message", Message)("payload", Payload);
        list("created_at", CreatedAt);
    }
};

struct PinSouvenirData {
    std::vector<int> Souvenirs;
    OffsetDateTime CreatedAt;

    void Fields(auto &list) { list("souvenirs", Souvenirs)("created_at", CreatedAt); }
};

struct PinVoteResultResponse {
    QString ClientVoteData; // "None" if the player hasn't voted
    int AcceptsCount = 0;
    int RejectCount = 0;

    void Fields(auto &list) { list("client_vote", ClientVoteData)("yes", AcceptsCount)("no", RejectCount); }
};
