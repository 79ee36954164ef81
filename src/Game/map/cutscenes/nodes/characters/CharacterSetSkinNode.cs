namespace Marrowick.Game;

/// <summary>Lets a guest wear something else.</summary>
public sealed class CharacterSetSkinNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>0: what the player has chosen. Below 0 nothing changes.</summary>
    public int skinId;

    public override string WindowTitle => $"Set Character skin <color=white>{gameObjectParam}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterSetSkinNode(this);
}
