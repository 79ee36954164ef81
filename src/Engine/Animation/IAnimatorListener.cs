namespace Marrowick.Engine;

/// <summary>Receives state changes of the animator on the same object.</summary>
public interface IAnimatorListener
{
    void StateEntered(Animator animator, AnimatorState state, int layer);

    void StateLeft(Animator animator, AnimatorState state, int layer);
}
