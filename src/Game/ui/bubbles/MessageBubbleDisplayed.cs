/*
 * Turns the animator's entry into one named state into a static event; other states raise nothing.
 * The animator is passed along so that a listener can recognize its own, as MessageBubble does
 * before it starts its timer.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports when the animator on the same object has finished showing a bubble.</summary>
public sealed partial class MessageBubbleDisplayed : Component, IAnimatorListener
{
    /// <summary>
    /// Must equal the state's name in the animator, or bubbles would not start their timers.
    /// </summary>
    public const string State = "BubbleDisplayed";

    [PerGame]
    public static partial event Action<Animator> OnBubbleDisplayed;

    public void OnStateEnter(Animator animator, AnimatorState state, int layerIndex)
    {
        if (state.Name == State)
            InvokeUtils.ProtectedInvoke(OnBubbleDisplayedListeners, animator);
    }

    void IAnimatorListener.StateEntered(Animator animator, AnimatorState state, int layer) =>
        OnStateEnter(animator, state, layer);

    void IAnimatorListener.StateLeft(Animator animator, AnimatorState state, int layer) { }
}
