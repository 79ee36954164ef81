namespace Marrowick.Game;

/// <summary>Says which parts of the town come and go with the camera, for good.</summary>
public sealed class SetStreamingPageNode : BaseNode
{
    public NodeParam pageParam = new(BindingType.Int);

    public override string WindowTitle => $"Set Streaming Page {pageParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSetStreamingPageNode(this);
}
