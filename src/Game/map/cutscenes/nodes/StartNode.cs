namespace Marrowick.Game;

/// <summary>Start of a cutscene.</summary>
public sealed class StartNode : BaseNode
{
    /// <summary>Blocks input in town until the cutscene ends.</summary>
    public bool disablePlayerMapInput = true;

    /// <summary>Hides the HUD and the markers above places.</summary>
    public bool hideHUD = true;

    public override IReadOnlyList<string> GetInputPorts => [];

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeStartNode(this);
}
