namespace Marrowick.Game;

/// <summary>Updates which characters are in town, and restarts one of them.</summary>
public sealed class CharacterUpdateSpawnersNode : BaseNode
{
    public NodeParam charasterName = new(BindingType.String);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterUpdateSpawnersNode(this);
}
