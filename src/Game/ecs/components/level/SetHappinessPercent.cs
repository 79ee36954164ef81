/*
 * Carries a happiness percentage to set, whereas HappinessChangeComponent carries a difference.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SetHappinessPercent : Cloneable, IComponent
{
    public float value;
}
