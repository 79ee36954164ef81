/*
 * Refers to the sprite renderer used for a fill, null until assigned.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class FillSpriteComponent : Cloneable, IComponent
{
    public SpriteRenderer? sprite;
}
