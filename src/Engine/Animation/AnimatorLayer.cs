namespace Marrowick.Engine;

/// <summary>States of which one is shown at a time. The first one is where it begins.</summary>
public sealed class AnimatorLayer
{
    public List<AnimatorState> States = [];

    /// <summary>The first that fits is taken.</summary>
    public List<AnimatorTransition> Transitions = [];

    internal AnimatorState? Find(string name) => States.Find(state => state.Name == name);

    internal AnimatorState? Find(int hash) => States.Find(state => state.Hash == hash);
}
