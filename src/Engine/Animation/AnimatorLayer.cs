namespace Marrowick.Engine;

/// <summary>A set of states, one of which is active at a time. Starts with the first one.</summary>
public sealed class AnimatorLayer
{
    public List<AnimatorState> States = [];

    /// <summary>The first one whose condition holds is taken.</summary>
    public List<AnimatorTransition> Transitions = [];

    internal AnimatorState? Find(string name) => States.Find(state => state.Name == name);

    internal AnimatorState? Find(int hash) => States.Find(state => state.Hash == hash);
}
