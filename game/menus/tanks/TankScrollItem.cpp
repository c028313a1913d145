/*
 * Draws one tank cell, with its icon, player markers and a size that depends on how far it is from
 * the middle. ShowMarkers decides which markers are visible and which of them grow with nearness,
 * and keeps the latter in following for SetDistance to scale. Since ShowMarkers resets all scales
 * to 1, SetDistance should come after it.
 */
#include "TankScrollItem.h"

#include "ArrayExtention.h"

COMPONENT(TankScrollItem);

static const char* const LOCKED_TANK_ICON_NAME_PREFIX = "_locked";
static constexpr float SCALE_BESIDE = 0.9f;  // of a neighbour; the centred one is half as large again
static constexpr float SCALE_GAIN = 0.45f;

void TankScrollItem::Describe(Fields& fields) {
    FIELDS(tankSpriteUnlocked, tankSpriteLocked, circle, background, centredBackground, control, usedLabel,
           tutorialSelectTankEffect, firstPlayer, secondPlayer, bothPlayers, firstPlayerTournament,
           secondPlayerTournament);
}

void TankScrollItem::Init(const GUITank& tank) {
    tankSpriteUnlocked->SetSprite(tank.tankSpriteName);
    // The locked picture is found by name: "tank" becomes "tank_locked".
    tankSpriteLocked->SetSprite(tank.tankSpriteName + LOCKED_TANK_ICON_NAME_PREFIX);
}

void TankScrollItem::ShowIcon(bool isBought) {
    tankSpriteUnlocked->Owner().SetActive(isBought);
    tankSpriteLocked->Owner().SetActive(!isBought);
}

void TankScrollItem::ShowMarkers(const MainMenuSelection& selection, bool isFirstChoice) {
    const bool isTournament = selection.levelType == LevelType::LevelTournament;
    const bool isSecondChoosing = selection.choosing == ChooseTankVSFriendState::PlayerRightChoose;
    Sprite* const first = isTournament ? firstPlayerTournament : firstPlayer;
    Sprite* const second = isTournament ? secondPlayerTournament : secondPlayer;

    std::vector<Sprite*> shown;
    // Markers from the previous turn must not go on being scaled.
    following.clear();
    if (selection.AreTwoTanksChosen()) {
        // In the first turn each cell carries the first player's marker, which grows on whichever
        // is centred. In the second, the others carry the second player's, while the tank already
        // taken keeps the first at full size. Outside a tournament both may take it, so a shared
        // marker grows there too.
        if (!isSecondChoosing) {
            following = {first};
        } else if (!isFirstChoice) {
            following = {second};
        } else {
            shown = {first};
            if (!isTournament) {
                following = {bothPlayers};
            }
        }
    }
    shown.insert(shown.end(), following.begin(), following.end());
    for (const Ref<Sprite>& marker :
         {firstPlayer, secondPlayer, bothPlayers, firstPlayerTournament, secondPlayerTournament}) {
        marker->Owner().SetActive(Contains(shown, marker.Get()));
        marker->GetTransform().SetLocalScale(Vector3(1.0f));
    }
}

void TankScrollItem::SetDistance(float distance) {
    float scale = 0;
    if (distance <= 1) {
        // In the middle 0.9 + 0.45 = 1.35; half a cell away 1.125, with the circle at 0.5; at one
        // cell 0.9 and no circle.
        scale = SCALE_BESIDE + SCALE_GAIN * (1 - distance);
        SetAlfa(1);
        SetCircleScale(1 - distance);
    } else if (distance < 1.5f) {
        scale = distance < 1.25f ? SCALE_BESIDE : (1.5f - distance) / 0.25f;
        // Fades from 1 at one cell to 0 at one and a half: 1.25 gives 0.5.
        SetAlfa((1.5f - distance) / 0.5f);
    } else {
        // The scale stays 0 here, so the cell itself vanishes and its alpha needs no update.
        SetCircleScale(0);
    }
    GetTransform().SetLocalScale(Vector3(scale));
}

void TankScrollItem::SetAlfa(float alpha) {
    // The circle and the centred background are left out, as SetCircleScale governs them.
    for (const Ref<Sprite>& part : {tankSpriteUnlocked, tankSpriteLocked, background, firstPlayer, secondPlayer,
                                    bothPlayers, firstPlayerTournament, secondPlayerTournament}) {
        part->color.a = alpha;
    }
}

void TankScrollItem::SetCircleScale(float scale) {
    circle->GetTransform().SetLocalScale(Vector3(scale));
    centredBackground->color.a = scale;
    for (Sprite* const marker : following) {
        marker->GetTransform().SetLocalScale(Vector3(scale));
    }
}
