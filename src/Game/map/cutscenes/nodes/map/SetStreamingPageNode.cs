namespace Marrowick.Game;

/// <summary>Sets permanently which parts of the town are streamed with the camera.</summary>
public sealed class SetStreamingPageNode : BaseNode
{
    public NodeParam pageParam = new(BindingType.Int);

    public override string WindowTitle => $"Set Streaming Page {pageParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSetStreamingPageNode(this);
}
