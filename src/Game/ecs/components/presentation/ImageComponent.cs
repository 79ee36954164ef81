/*
 * Refers to the engine image of an entity, null until assigned.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class ImageComponent : Cloneable, IComponent
{
    public Image? image;
}
