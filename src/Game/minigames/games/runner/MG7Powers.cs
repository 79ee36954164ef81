using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Objects that currently drift towards the boat, from all spawners.</summary>
internal sealed class MG7Powers
{
    public readonly List<SceneObject> All = [];

    /// <summary>Rocks, near which nothing else is spawned.</summary>
    public readonly List<SceneObject> Stones = [];

    public static MG7Powers Shared => GameState.Of<MG7Powers>();
}
