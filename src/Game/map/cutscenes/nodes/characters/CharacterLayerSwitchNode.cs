namespace Marrowick.Game;

/// <summary>Cuts a figure in two, so that something can lie between its parts, or puts it together again.</summary>
public sealed class CharacterLayerSwitchNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public LayerMode layerMode;

    /// <summary>The order of the whole figure.</summary>
    public int rootLayer;

    public enum LayerMode
    {
        DEFAULT = 0,

        /// <summary>In two parts.</summary>
        ADVANCED = 1,
    }

    public override string WindowTitle => $"Switch Layer: Character <color=white>{gameObjectParam}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterLayerSwitchNode(this);
}
