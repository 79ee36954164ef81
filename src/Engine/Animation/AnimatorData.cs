namespace Marrowick.Engine;

/// <summary>
/// States of an <see cref="Animator"/> with the transitions between them. Layers run in parallel, and each must change
/// other fields.
/// </summary>
public sealed class AnimatorData : DataAsset
{
    public List<AnimatorLayer> Layers = [];

    public IEnumerable<AnimatorParameter> Parameters => Layers.SelectMany(layer => layer.Transitions)
        .Where(way => way.Condition != AnimatorCondition.AtEnd)
        .Select(way => new AnimatorParameter(way.Parameter, IsTrigger: way.Condition == AnimatorCondition.Trigger))
        .Distinct();

    /// <summary>
    /// Adds a state to the last layer, creating the first layer if necessary. The first state of a layer is its initial
    /// one.
    /// </summary>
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

    /// <param name="from">"" for every other state.</param>
    /// <param name="blend">Duration of the transition in milliseconds.</param>
    public AnimatorData OnTrigger(string name, string to, string from = "", float blend = 0) =>
        AddTransition(AnimatorCondition.Trigger, name, to, from, blend);

    /// <summary>Adds a transition that is taken while the flag has the given value.</summary>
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
