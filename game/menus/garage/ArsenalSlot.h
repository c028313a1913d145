#pragma once

#include "GUITank.h"
#include "WeaponCard.h"

// A row of weapon cards in a list of all weapons. The first row begins with a tank and what it carries.
class ArsenalSlot : public Component {
public:
    void Describe(Fields& fields);

    Ref<WeaponCard> cardTemplate;
    std::vector<Ref<Transform>> slotCardCells;  // the places of the cards
    Ref<SceneObject> tankPanel;                 // only in the first row
    Ref<SpriteTextMesh> tankNameLabel;
    Ref<Sprite> tankIconSprite;

    void InitTank(const GUITank& tank);
    void InitCards(const std::vector<WeaponType>& weapons);
    // What is left beside the tank's own weapons.
    size_t CardsCount() const { return slotCardCells.size() - cards.size(); }
    const std::vector<Ref<WeaponCard>>& Cards() const { return cards; }

protected:
    void Awake() override { tankPanel->SetActive(false); }

private:
    std::vector<Ref<WeaponCard>> cards;
};
