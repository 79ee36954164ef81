namespace Marrowick.Engine;

/// <summary>
/// The states of an <see cref="Animator"/> and the ways between them. Layers run side by side; each moves fields of its
/// own.
/// </summary>
public sealed class AnimatorData : DataAsset
{
    public List<AnimatorLayer> Layers = [];

    /// <summary>All that its transitions look at.</summary>
    public IEnumerable<AnimatorParameter> Parameters => Layers.SelectMany(layer => layer.Transitions)
        .Where(way => way.Condition != AnimatorCondition.AtEnd)
        .Select(way => new AnimatorParameter(way.Parameter, IsTrigger: way.Condition == AnimatorCondition.Trigger))
        .Distinct();

    /// <summary>Adds a state to the last layer, at first to a new one. A layer begins with its first state.</summary>
    public AnimatorData AddState(string name, AnimationClip clip, bool loops = false, float speed = 1)
    {
        if (Layers.Count == 0)
            AddLayer();
        Layers[^1].States.Add(new AnimatorState { Name = name, Clip = clip, Loops = loops, Speed = speed });
        return this;
    }

    public AnimatorData AddLayer()
    {
        Layers.Add(new AnimatorLayer());
        return this;
    }

    /// <param name="from">Empty: from every other state.</param>
    /// <param name="blend">Milliseconds in which one state fades into the other.</param>
    public AnimatorData OnTrigger(string name, string to, string from = "", float blend = 0) =>
        AddTransition(AnimatorCondition.Trigger, name, to, from, blend);

    /// <summary>As long as the truth value is the given one.</summary>
    public AnimatorData OnFlag(string name, bool value, string to, string from = "", float blend = 0) =>
        AddTransition(value ? AnimatorCondition.IsTrue : AnimatorCondition.IsFalse, name, to, from, blend);

    public AnimatorData AtEnd(string from, string to, float blend = 0) =>
        AddTransition(AnimatorCondition.AtEnd, "", to, from, blend);

    private AnimatorData AddTransition(
        AnimatorCondition condition, string parameter, string to, string from, float blend)
    {
        var layer = Layers[^1];
        if (layer.Find(to) is null || from.Length > 0 && layer.Find(from) is null)
            throw new ArgumentException($"There is no way from \"{from}\" to \"{to}\": add the states first.");
        layer.Transitions.Add(new AnimatorTransition
        {
            From = from, To = to, Condition = condition, Parameter = parameter, Blend = blend / 1000,
        });
        return this;
    }
}
