namespace Marrowick.Game;

/// <summary>Where a scene begins.</summary>
public sealed class StartNode : BaseNode
{
    /// <summary>The town holds still and takes no taps until the scene ends.</summary>
    public bool disablePlayerMapInput = true;

    /// <summary>So do the buttons around it, and the markers over places.</summary>
    public bool hideHUD = true;

    public override IReadOnlyList<string> GetInputPorts => [];

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeStartNode(this);
}
