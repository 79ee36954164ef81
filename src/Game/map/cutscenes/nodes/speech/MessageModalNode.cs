namespace Marrowick.Game;

/// <summary>Shows a message that the player has to close.</summary>
public sealed class MessageModalNode : BaseNode
{
    public string titleLocId = "";
    public string messageLocId = "";
    public string buttonTextLocId = "";

    /// <summary>0 or less for the default width.</summary>
    public float modalWidth = -1;

    public override string WindowTitle => $"pop up message modal: {titleLocId}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeMessageModalNode(this);
}
