/*
 * Stores a station's number with the object and animation names that show it, and raises change
 * events for listeners on any entity.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Any)]
public sealed class StationLabelComponent : IComponent
{
    public int stationNumber;
    public SceneObject? textAnimationObject;
    public string[] numberAnimationIndex = [];
}
