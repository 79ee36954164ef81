/*
 * Keeps a sprite's name beside its renderer, so the name can be read without a renderer.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class SpriteComponent : Cloneable, IComponent
{
    public string name = "";
    public SpriteRenderer? renderer;
}
