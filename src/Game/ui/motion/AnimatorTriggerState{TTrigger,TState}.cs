namespace Marrowick.Game;

/// <summary>The states of an animator that belong to one occasion.</summary>
public class AnimatorTriggerState<TTrigger, TState> where TTrigger : struct
{
    public TTrigger trigger;
    public TState[] states = [];
}
