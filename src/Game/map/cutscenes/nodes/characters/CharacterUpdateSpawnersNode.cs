namespace Marrowick.Game;

/// <summary>Looks again who may be in town, and lets one of them begin anew.</summary>
public sealed class CharacterUpdateSpawnersNode : BaseNode
{
    public NodeParam charasterName = new(BindingType.String);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterUpdateSpawnersNode(this);
}
