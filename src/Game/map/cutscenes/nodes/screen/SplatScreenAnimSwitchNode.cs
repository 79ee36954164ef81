namespace Marrowick.Game;

/// <summary>Brings up what splashes onto the picture, or takes it away.</summary>
public sealed class SplatScreenAnimSwitchNode : BaseNode
{
    public bool splatScreenOn;

    public override string WindowTitle => $"Turn <color=white>{(splatScreenOn ? "On" : "Off")}</color> Splat Screen";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSplatScreenAnimSwitchNode(this);
}
