/*
 * Holds the strength of a boost to initial happiness, unsigned and therefore never negative.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class InitialHappinessBoostEffectComponent : Cloneable, IComponent
{
    public uint value;
}
