#pragma once

#include "ProposalBase.h"
#include "TweenScale.h"
#include "UIButtonScaler.h"

// Shows the offer of the moment, and changes it when another one is due.
class OfferPlace : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> proposalButton;          // the offer stands on it
    Ref<UIButtonScaler> proposalButtonScaler;  // rests while a tap would do nothing
    Ref<TweenScale> proposalBounceTween;

    ProposalBase* CurrentProposal() const { return currentProposal; }
    // What it leads to has become more.
    void Welcome();

protected:
    void OnEnable() override;

private:
    void ProposalButton_OnClick();
    void ProposalBase_OnProposalReload(bool isAvailable);
    void ProposalManager_ProposalTimeChange(const std::string& time, ProposalType type);
    void InitializeProposalWithType(ProposalType type);

    Ref<ProposalBase> currentProposal;
};
