/*
 * Holds the targets, switches and duration of a transform tween for the RuntimeTweenTransformNode
 * it creates, and sums them up in the window title. The title can evaluate only parameters with a
 * local value, so IsOn and SpaceOf define what is shown for the others.
 */
namespace Marrowick.Game;

/// <summary>Moves, rotates and scales an object over time.</summary>
public sealed class TweenTransformNode : BaseNode
{
    public NodeParam transformObjectParam = new(BindingType.GameObject);
    public NodeParam enablePositionParam = new(BindingType.Bool, true);

    /// <summary>True for a position relative to the parent, false for world coordinates.</summary>
    public NodeParam isLocalPositionParam = new(BindingType.Bool, true);
    public NodeParam targetPositionParam = new(BindingType.Vector2, 0, 0);
    public NodeParam enableZRotParam = new(BindingType.Bool, true);
    public NodeParam isLocalZRotParam = new(BindingType.Bool, true);

    /// <summary>Degrees.</summary>
    public NodeParam targetZRotParam = new(BindingType.Float, 0);
    public NodeParam enableScaleParam = new(BindingType.Bool, true);
    public NodeParam targetScaleParam = new(BindingType.Vector2, 1, 1);

    /// <summary>Seconds; 0 to apply at once.</summary>
    public NodeParam tweenTimeParam = new(BindingType.Float, 0);
    public ValueTween.Type tweenType;

    /// <summary>
    /// Each part brings its own leading space, so joining with a bare comma reads well. Object X
    /// with all channels on and a time of 2 gives "X tweens to loc pos: P, loc zRot: R, scale: S in
    /// 2 sec"; with the default time of 0 it starts "X sets loc pos: P".
    /// </summary>
    public override string WindowTitle
    {
        get
        {
            var parts = new List<string>();
            if (IsOn(enablePositionParam))
                parts.Add($"{SpaceOf(isLocalPositionParam)} pos: {targetPositionParam}");
            if (IsOn(enableZRotParam))
                parts.Add($"{SpaceOf(isLocalZRotParam)} zRot: {targetZRotParam}");
            if (IsOn(enableScaleParam))
                parts.Add($" scale: {targetScaleParam}");
            // A duration without a local value is not known here, so the title describes it as a
            // tween.
            var isInstant = tweenTimeParam.isLocalValue && tweenTimeParam.localValue.floatValue <= 0;
            return $"{transformObjectParam}{(isInstant ? " sets" : " tweens to")}{string.Join(',', parts)}"
                + (isInstant ? "" : $" in {tweenTimeParam} sec");
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeTweenTransformNode(this);

    /// <summary>
    /// A switch without a local value counts as on, so the title shows a channel that may turn out
    /// to be used.
    /// </summary>
    private static bool IsOn(NodeParam param) => !param.isLocalValue || param.localValue.boolValue;

    /// <summary>
    /// Leaves the space out when it is not a local value, instead of naming one that could be
    /// wrong.
    /// </summary>
    private static string SpaceOf(NodeParam isLocal) =>
        !isLocal.isLocalValue ? "" : isLocal.localValue.boolValue ? " loc" : " wld";
}
