using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>How often the same deed has been done in a row.</summary>
public sealed class ChainableComponent : IComponent
{
    public ChainBonusState currentChain;
    public int chainAmount;
}
