using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports when the animator on the same object has finished showing a bubble.</summary>
public sealed class MessageBubbleDisplayed : Component, IAnimatorListener
{
    public const string State = "BubbleDisplayed";

    public static event Action<Animator> OnBubbleDisplayed
    {
        add => GameState.Of<Listeners>().BubbleDisplayed += value;
        remove => GameState.Of<Listeners>().BubbleDisplayed -= value;
    }

    public void OnStateEnter(Animator animator, AnimatorState state, int layerIndex)
    {
        if (state.Name == State)
            InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().BubbleDisplayed, animator);
    }

    void IAnimatorListener.StateEntered(Animator animator, AnimatorState state, int layer) =>
        OnStateEnter(animator, state, layer);

    void IAnimatorListener.StateLeft(Animator animator, AnimatorState state, int layer) { }

    private sealed class Listeners
    {
        public Action<Animator>? BubbleDisplayed;
    }
}
