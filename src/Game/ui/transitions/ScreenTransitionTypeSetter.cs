using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Chooses how all screens below it come in.</summary>
public sealed class ScreenTransitionTypeSetter : Component
{
    [Authored] internal ScreenTransitionAnimator.SequenceType m_TransitionType =
        ScreenTransitionAnimator.SequenceType.None;

    /// <summary>For those that appear from now on.</summary>
    public ScreenTransitionAnimator.SequenceType TransitionType
    {
        get => m_TransitionType;
        set => m_TransitionType = value;
    }
}
