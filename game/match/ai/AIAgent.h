#pragma once

#include <functional>
#include <vector>

// One way out of a state. When its condition holds the agent enters the end state, and then calls back.
template <class Owner, class State>
struct AIStateTransition {
    State startState;
    State endState;
    std::function<bool(Owner&)> condition;
    std::function<void()> callback;
};

// A state machine made of a table. Each step takes at most one transition: the first that can be taken.
template <class Owner, class State>
class AIAgent {
public:
    using Transition = AIStateTransition<Owner, State>;

    AIAgent(Owner& owner, State startState, std::vector<Transition> transitions)
        : owner(owner), currentState(startState), transitions(std::move(transitions)) {}

    State CurrentState() const { return currentState; }
    void SetCurrentState(State value) { currentState = value; }

    void Tick() {
        for (const Transition& transition : transitions) {
            if (transition.startState == currentState && transition.condition(owner)) {
                currentState = transition.endState;
                if (transition.callback) {
                    transition.callback();
                }
                return;
            }
        }
    }

private:
    Owner& owner;
    State currentState;
    std::vector<Transition> transitions;
};
