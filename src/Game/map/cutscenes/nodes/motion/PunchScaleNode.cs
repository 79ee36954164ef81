/*
 * Holds the object to animate and the punch strength, a random range fixed at 1 by default, for
 * the RuntimePunchScaleNode it creates.
 */
namespace Marrowick.Game;

/// <summary>Plays a squash-and-stretch animation once.</summary>
public sealed class PunchScaleNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public NodeParam punchStrengthParam = new(BindingType.RandFloatRange, 1, 1);

    public override string WindowTitle => $"PunchScale {gameObjectParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimePunchScaleNode(this);
}
