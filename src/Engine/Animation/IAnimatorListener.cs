namespace Marrowick.Engine;

/// <summary>For components that want to know what the animator on their own object does.</summary>
public interface IAnimatorListener
{
    void StateEntered(Animator animator, AnimatorState state, int layer);

    void StateLeft(Animator animator, AnimatorState state, int layer);
}
