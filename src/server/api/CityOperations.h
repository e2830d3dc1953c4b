#pragma once

#include "SocialOperation.h"

// Souvenirs, the players' cities, their music, and the video feed.
namespace Social {

inline constexpr Operation<QString, QString, int, EnumNumber, bool> SendSouvenir{
    Kind::send_souvenir, By::Post, "client_id item_id price price_type anonymous"
};
inline constexpr Operation<QString, QString, bool> ApplySouvenir{ Kind::apply_souvenor, By::Post,
                                                                  "client_id item_id anonymous" };
inline constexpr Operation<> GetSouvenir{ Kind::get_souvenir, By::Get };
inline constexpr Operation<QString, int> GetClientSouvenirs{ Kind::get_client_souvenirs, By::Get,
                                                             "client_id page" };
inline constexpr Operation<QString, NumberOrNone> GetSouvenirCity{ Kind::get_souvenir_city, By::Get,
                                                                   "client_id city_id" };
inline constexpr Operation<QString, int> CreateSouvenirCity{ Kind::create_souvenir_city, By::Post,
                                                             "name background_id" };
inline constexpr Operation<int, QString, QString, QString> UpdateSouvenirCity{
    Kind::update_souvenir_city, By::Put, "city_id name? meta_data? map_data?"
};
inline constexpr Operation<int> ReactionSouvenirCity{ Kind::reaction_souvenir_city, By::Post, "city_id" };
inline constexpr Operation<QString, int, int, QString, int> CommentSouvenirCity{
    Kind::comment_souvenir_city, By::Post, "action map_id comment_id comment_text comment_page"
};
inline constexpr Operation<> GetRandomSouvenirCities{ Kind::random_souvenir_city, By::Get };
inline constexpr Operation<QString, int> SetMusicStatistics{ Kind::set_music_statistics, By::Post,
                                                             "action music_id" };
inline constexpr Operation<> GetMusicStatistics{ Kind::get_music_statistics, By::Get };

inline constexpr Operation<QString, int, int, QString, int> DoVexaCinemaAction{
    Kind::vexa_cinema_action, By::Put, "action content_id comment_id comment_text comment_page"
};
inline constexpr Operation<QString, int, QString, QString> CinemaNewsReport{
    Kind::report_new, By::Post, "action=cinema_news client_reported comment_id msg note"
};

}
