namespace Marrowick.Game;

/// <summary>
/// Splits a figure into two layers, so that something can be drawn between them, or joins them again.
/// </summary>
public sealed class CharacterLayerSwitchNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public LayerMode layerMode;

    /// <summary>Sorting order of the whole figure.</summary>
    public int rootLayer;

    public enum LayerMode
    {
        DEFAULT = 0,

        /// <summary>Two separate layers.</summary>
        ADVANCED = 1,
    }

    public override string WindowTitle => $"Switch Layer: Character <color=white>{gameObjectParam}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterLayerSwitchNode(this);
}
