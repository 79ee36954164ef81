using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Number of consecutive repetitions of the same action.</summary>
public sealed class ChainableComponent : IComponent
{
    public ChainBonusState currentChain;
    public int chainAmount;
}
