#pragma once

#include "DebugPanel.h"
#include "ServiceRows.h"

// Shows testers the rows of one service.
class ServicePanel : public DebugPanel {
public:
    void Describe(Fields& fields);

    std::string service;  // "TestTapjoy"

protected:
    void Start() override;
    void Gather() override;

private:
    const std::vector<ServiceRow>* rows = nullptr;
};
