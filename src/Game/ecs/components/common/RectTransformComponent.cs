/*
 * Connects an entity with a canvas transform, null until one is assigned.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class RectTransformComponent : Cloneable, IComponent
{
    public CanvasTransform? rectTransform;
}
