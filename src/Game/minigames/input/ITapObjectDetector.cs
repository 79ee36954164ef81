/*
 * Source of taps that reports a scene object instead of a position.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public interface ITapObjectDetector
{
    Action<SceneObject>? OnPointerClickObject { get; set; }
}
