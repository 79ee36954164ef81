/*
 * Holds one sprite for each position of a toggle; either can be null.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class ToggleImageComponent : Cloneable, IComponent
{
    public Sprite? toggleOnImage;
    public Sprite? toggleOffImage;
}
