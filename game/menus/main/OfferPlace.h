#pragma once

#include "ProposalBase.h"
#include "TweenScale.h"
#include "UIButtonScaler.h"

// Shows the offer of the moment, and changes it when another one is due.
class OfferPlace : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> proposalButton;
    Ref<UIButtonScaler> proposalButtonScaler;  // rests while a tap would do nothing
    Ref<TweenScale> proposalBounceTween;       // the offer stands below it

    ProposalBase* CurrentProposal() const { return currentProposal; }
    // Something arrived there.
    void Bounce();

protected:
    void OnEnable() override;

private:
    void ProposalButton_OnClick();
    void ProposalBase_OnProposalReload(bool isAvailable);
    void ProposalManager_ProposalTimeChange(const std::string& time, ProposalType type);
    void InitializeProposalWithType(ProposalType type);

    Ref<ProposalBase> currentProposal;
};
