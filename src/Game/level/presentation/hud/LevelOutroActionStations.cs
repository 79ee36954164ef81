using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows what a station does when the level ends.</summary>
public sealed class LevelOutroActionStations : Component
{
    public SceneObject? animObj;

    public void OnLevelEnd() => GameObjectUtils.LazySetActive(animObj, true);
}
