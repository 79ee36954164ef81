/*
 * Records the number of stars reached when a win condition is fulfilled; 0 until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class WinConditionFulfilledComponent : IComponent
{
    public uint numberOfStars;
}
