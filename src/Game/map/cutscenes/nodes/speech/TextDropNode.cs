namespace Marrowick.Game;

/// <summary>Drops the letters of a text into the town.</summary>
public sealed class TextDropNode : BaseNode
{
    /// <summary>Template with a <see cref="TextMeshDrop"/>.</summary>
    public NodeParam prefab = new(BindingType.GameObject);
    public string textLocId = "";
    public string bindingName = "";
    public NodeParam worldPositionParam = new(BindingType.Vector2);

    /// <summary>Played for each letter; empty for the default sound.</summary>
    public string textDropSfxOverride = "";
    public string textDropCompleteSfxOverride = "";

    public override string WindowTitle => $"text drop message: <color=cyan>{bindingName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeTextDropNode(this);
}
