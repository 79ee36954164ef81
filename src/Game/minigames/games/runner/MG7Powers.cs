using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What drifts towards the boat now, whoever has sent it.</summary>
internal sealed class MG7Powers
{
    public readonly List<SceneObject> All = [];

    /// <summary>Nothing else is sent where they are.</summary>
    public readonly List<SceneObject> Stones = [];

    public static MG7Powers Shared => GameState.Of<MG7Powers>();
}
