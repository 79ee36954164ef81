using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the intro animation of all screens among its descendants.</summary>
public sealed class ScreenTransitionTypeSetter : Component
{
    [Authored] internal ScreenTransitionAnimator.SequenceType m_TransitionType =
        ScreenTransitionAnimator.SequenceType.None;

    /// <summary>Affects screens that appear later.</summary>
    public ScreenTransitionAnimator.SequenceType TransitionType
    {
        get => m_TransitionType;
        set => m_TransitionType = value;
    }
}
