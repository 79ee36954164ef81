namespace Marrowick.Game;

/// <summary>Sends those away who come from a spawner, and perhaps brings new ones.</summary>
public sealed class CharacterResetInstancedSpawnerNode : BaseNode
{
    public NodeParam instancedMapCharacterSpawner = new(BindingType.GameObject);
    public NodeParam respawn = new(BindingType.Bool, true);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterResetInstancedSpawnerNode(this);
}
