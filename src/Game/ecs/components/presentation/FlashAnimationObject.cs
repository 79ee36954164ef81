/*
 * Pairs a name with an animation's root scene object, so it can be looked up by name.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class FlashAnimationObject
{
    public string nameRef = "";
    public SceneObject? rootObject;
}
