#pragma once

#include "GUILayoutCell.h"
#include "ProposalType.h"

// The button of the main menu that advertises one offer. Each kind opens something else.
class ProposalBase : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<bool> OnProposalReload;  // whether a tap will do something
    static inline Event<> OnProposalOpen;

    ProposalType type = ProposalType::None;
    Ref<GUILayoutCell> proposalRootCell;
    Ref<SceneObject> notificationSceneObject;  // a badge, for those that have one: something is ready

    virtual void UpdateTimer(const std::string& /*time*/) { ShowNotification(); }
    virtual void OpenProposal() { OnProposalOpen(); }
    virtual void ReloadProposal() { OnProposalReload(isAvailableForClick); }

protected:
    void Start() override { ShowNotification(); }

    bool isAvailableForClick = true;

private:
    void ShowNotification();
};
