namespace Marrowick.Game;

/// <summary>Creates or removes the splash effect over the picture.</summary>
public sealed class SplatScreenAnimSwitchNode : BaseNode
{
    public bool splatScreenOn;

    public override string WindowTitle => $"Turn <color=white>{(splatScreenOn ? "On" : "Off")}</color> Splat Screen";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSplatScreenAnimSwitchNode(this);
}
