#pragma once

#include "SocialOperation.h"

// Friends, blocked players and invitations.
namespace Social {

inline constexpr Operation<QString> SendFriendRequest{ Kind::sendFirendRequest, By::Post, "friend_id" };
inline constexpr Operation<> GetFriendRequest{ Kind::getFirendRequest, By::Get };
inline constexpr Operation<QString, QString> ActionFriendRequest{ Kind::actionFirendRequest, By::Put,
                                                                  "action friend_id" };
inline constexpr Operation<> GetFriendsProfile{ Kind::friendsProfile, By::Get };
// "block" or "unblock"
inline constexpr Operation<QString, QString> BlockAction{ Kind::action_block, By::Put, "action client_id" };
inline constexpr Operation<> GetBlockedClientsAction{ Kind::get_blocks, By::Get };
inline constexpr Operation<QString> CheckClientBlockAction{ Kind::check_block, By::Get, "client_id" };

inline constexpr Operation<QString> CreateReferralGift{ Kind::create_referral_gift, By::Post, "ref_id" };
inline constexpr Operation<> GetReferralData{ Kind::get_referral_data, By::Get };
inline constexpr Operation<QString> GetReferralGift{ Kind::gift, By::Put, "gift_id ref_id=true" };
// No longer exists on the server, so it fails at once.
void Referral(const Callback &onError);

}
