namespace Marrowick.Game;

/// <summary>Lets the letters of a text drop into the town.</summary>
public sealed class TextDropNode : BaseNode
{
    /// <summary>A template with a <see cref="TextMeshDrop"/>.</summary>
    public NodeParam prefab = new(BindingType.GameObject);
    public string textLocId = "";
    public string bindingName = "";
    public NodeParam worldPositionParam = new(BindingType.Vector2);

    /// <summary>For each letter; empty for the usual one.</summary>
    public string textDropSfxOverride = "";
    public string textDropCompleteSfxOverride = "";

    public override string WindowTitle => $"text drop message: <color=cyan>{bindingName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeTextDropNode(this);
}
