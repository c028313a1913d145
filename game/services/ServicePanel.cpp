/*
 * Finds the rows of the service named in its field once, at the start, and keeps a pointer to
 * them. Each Gather() then shows them all, so their texts are asked for anew.
 */
#include "ServicePanel.h"

COMPONENT(ServicePanel);

void ServicePanel::Describe(Fields& fields) {
    DebugPanel::Describe(fields);
    FIELDS(service);
}

void ServicePanel::Start() {
    const auto known = ServiceRows().find(service);
    if (known == ServiceRows().end()) {
        Log::Error("There is no panel \"{}\"", service);
        return;
    }
    rows = &known->second;
}

void ServicePanel::Gather() {
    if (!rows) {
        return;
    }
    for (const ServiceRow& row : *rows) {
        // The row may be held by reference: it sits in a static constant table that outlives the
        // panel.
        const auto press = [&row] {
            if (row.action) {
                row.action();
            }
        };
        Show({row.Text(), row.isPlain ? std::function<void()>() : press},
             {{row.left, row.top}, {row.isPlain ? 40.0f : row.width, row.height}});
    }
}
