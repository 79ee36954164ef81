/*
 * Ties a chain action to the customer concerned; the entity may be null.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ChainBonusComponent : IComponent
{
    public ChainBonusState chainBonus;
    public GameEntity? customerEntity;
}
