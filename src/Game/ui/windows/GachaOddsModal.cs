using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows what a box may hold, and how likely.</summary>
[Unbuilt("upgrades")]
public sealed class GachaOddsModal : Component
{
    internal RewardForClient? Reward { get; private set; }

    public void Populate(RewardForClient reward) => Reward = reward;
}
