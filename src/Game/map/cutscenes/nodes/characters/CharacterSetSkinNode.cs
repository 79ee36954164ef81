namespace Marrowick.Game;

/// <summary>Changes a guest's outfit.</summary>
public sealed class CharacterSetSkinNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>0 for the outfit chosen by the player. Negative values change nothing.</summary>
    public int skinId;

    public override string WindowTitle => $"Set Character skin <color=white>{gameObjectParam}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterSetSkinNode(this);
}
