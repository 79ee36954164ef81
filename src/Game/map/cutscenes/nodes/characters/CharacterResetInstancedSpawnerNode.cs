namespace Marrowick.Game;

/// <summary>Removes the characters of a spawner and optionally spawns new ones.</summary>
public sealed class CharacterResetInstancedSpawnerNode : BaseNode
{
    public NodeParam instancedMapCharacterSpawner = new(BindingType.GameObject);
    public NodeParam respawn = new(BindingType.Bool, true);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterResetInstancedSpawnerNode(this);
}
