/*
 * Stores how full something is as a plain float, zero until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class FillPercentageComponent : Cloneable, IComponent
{
    public float percentage;
}
