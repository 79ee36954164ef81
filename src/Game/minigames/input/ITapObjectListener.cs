/*
 * Receives the tapped scene object, where ITapListener receives a screen position.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public interface ITapObjectListener
{
    void TappedObject(SceneObject tapped);
}
