/*
 * Switches on the object given in animObj when OnLevelEnd is called.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates a station's end-of-level animation.</summary>
public sealed class LevelOutroActionStations : Component
{
    public SceneObject? animObj;

    public void OnLevelEnd() => GameObjectUtils.LazySetActive(animObj, true);
}
