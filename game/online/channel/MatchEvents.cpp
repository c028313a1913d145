/*
 * Names the fields of the messages about a match as a whole and tells which of their values are
 * acceptable. Describe lists the fields of a record and hands over its Check, which answers with
 * the reason for a refusal, or with an empty string when the record is sound. Describe isn't
 * virtual, so each message calls the one of its base first; without that its packet would lack the
 * code that tells its kind.
 */
#include "MatchEvents.h"

#include "ContentManager.h"
#include "SyncMessage.h"

// PregameInfoMessage isn't among the kinds that can be received: it is sent as a request, and
// comes back only as the info of a player in a match.
static const MatchMessageKinds::Known<MultiplayerEventMessageStartingMatch, MuliplayerEventMessageResult,
                                      MultiplayerEventMessageLeavingMatch>
    KNOWN;

void PregameInfoMessage::Describe(Fields& fields) {
    MultiplayerEventMessage::Describe(fields);
    FIELDS(nickname, RandomSeeds, WeaponTypes, WeaponLevels, TankType, TankLevel, contentVersion);
    fields.AddCheck(this, &PregameInfoMessage::Check);
}

// The reasons are tried in order and the first that applies is given. The tank is looked up in
// ContentManager, so the content has to be there before such a record is read.
std::string PregameInfoMessage::Check() const {
    constexpr size_t LONGEST_NAME = 100;
    constexpr size_t MOST_WEAPONS = 200;
    // Types and levels are parallel lists, so they must be equally long: three types with two
    // levels are refused, as are no weapons at all or 201 of them.
    const bool isArmed = !WeaponTypes.empty() && WeaponTypes.size() <= MOST_WEAPONS &&
                         WeaponTypes.size() == WeaponLevels.size() && std::ranges::all_of(WeaponTypes, IsWeapon);
    // The leading colons reach the enum, which the field of the same name hides here. The name is
    // measured in bytes, not in letters.
    return !ContentManager::Instance()->GetTankByType(static_cast<::TankType>(TankType)) ? "there is no such tank"
           : !isArmed                                                                    ? "the weapons aren't known"
           : RandomSeeds.size() != START_RANDOM_SEED_COUNT ? "the shared numbers are incomplete"
           : nickname.size() > LONGEST_NAME                ? "the name is too long"
                                                           : "";
}

void MultiplayerEventPlayer::Describe(Fields& fields) {
    FIELDS(id, socket, block, match, team, fake, info, masterId, isInGame);
}

void MultiplayerEventTeam::Describe(Fields& fields) { FIELDS(players, id, number); }

void MultiplayerEventMatch::Describe(Fields& fields) {
    FIELDS(id, state, rating, mode, teams, players);
    fields.AddCheck(this, &MultiplayerEventMatch::Check);
}

// Each side has one to three players.
std::string MultiplayerEventMatch::Check() const {
    std::vector<std::string> ids;
    std::ranges::transform(players, std::back_inserter(ids), &MultiplayerEventPlayer::id);
    std::ranges::sort(ids);
    // Sorting puts equal ids side by side and an empty one in front, so one look at neighbours and
    // one at the front suffice: b, a, b becomes a, b, b and is refused. Without players, the test
    // for an empty list has to come before front().
    const bool areDistinct = std::ranges::adjacent_find(ids) == ids.end() && !ids.empty() && !ids.front().empty();
    const bool isEven = players.size() == 2 || players.size() == 4 || players.size() == 6;
    return areDistinct && isEven ? "" : "these players make no match";
}

void MultiplayerEventMessageStartingMatch::Describe(Fields& fields) {
    MultiplayerEventMessage::Describe(fields);
    FIELDS(match);
}

void MuliplayerEventMessageResult::Describe(Fields& fields) {
    MultiplayerEventMessage::Describe(fields);
    FIELDS(players, winner);
    // The winner is the number of a side, and there are two of them.
    fields.Limit(&winner, 0, 1);
}

void MultiplayerEventMessageLeavingMatch::Describe(Fields& fields) {
    MultiplayerEventMessage::Describe(fields);
    FIELDS(deserterId);
}
