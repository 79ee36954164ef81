/*
 * Keeps the red and green light objects that show the helper's activity, both null until assigned.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class HelperActivityIndicatorsComponent : Cloneable, IComponent
{
    public SceneObject? redLight;
    public SceneObject? greenLight;
}
