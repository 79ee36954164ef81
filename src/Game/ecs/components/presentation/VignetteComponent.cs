/*
 * Keeps the default vignette colours apart from the current ones, so a change to the current pair
 * leaves the defaults intact.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class VignetteComponent : Cloneable, IComponent
{
    public Colour defaultInnerColor;
    public Colour defaultOuterColor;
    public Colour innerColor;
    public Colour outerColor;
}
