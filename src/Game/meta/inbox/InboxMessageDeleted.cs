/*
 * Passes the end of the "Deleted" animator state on to the cell, whose OnDeleted then has the
 * modal remove it; entering a state does nothing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Notifies the cell when its removal animation has ended.</summary>
public sealed class InboxMessageDeleted : Component, IAnimatorListener
{
    private const string State = "Deleted";

    [Authored] internal InboxMessageCell m_Cell = null!;

    public void StateEntered(Animator animator, AnimatorState state, int layer) { }

    public void StateLeft(Animator animator, AnimatorState state, int layer)
    {
        if (state.Name == State)
            m_Cell.OnDeleted();
    }
}
