namespace Marrowick.Game;

/// <summary>Animator states that belong to one trigger.</summary>
public class AnimatorTriggerState<TTrigger, TState> where TTrigger : struct
{
    public TTrigger trigger;
    public TState[] states = [];
}
