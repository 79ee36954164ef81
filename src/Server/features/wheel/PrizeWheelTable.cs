using System.Text.Json;

namespace Marrowick.Server;

internal sealed record PrizeWheelTable(PrizeWheelTable.Fair PrizeWheels)
{
    /// <param name="FirstWheelId">On it the player has one spin to begin with.</param>
    internal sealed record Fair(int FirstWheelId, Wheel[] Wheels, RewardType[] RewardTypes, Offer[] Shop)
    {
        public Wheel Find(int id) => Array.Find(Wheels, wheel => wheel.Id == id)
            ?? throw new RefusedException($"there is no wheel {id}");
    }

    /// <param name="CostId">Of a spin. None: spins can only be won.</param>
    internal sealed record Wheel(
        int Id, string Name, int ShuffleCostId, Slot[] Slots, JsonElement[] Assets, int? CostId = null);

    /// <param name="Weight">How often it wins, in percent.</param>
    internal sealed record Slot(int Id, int RewardId, int Weight, bool IsJackpot = false);

    internal sealed record RewardType(int Id, string Name, string Type, JsonElement[] Assets);

    /// <param name="Tokens">What the reward costs.</param>
    internal sealed record Offer(int RewardId, int Tokens)
    {
        /// <summary>Dated ones: it can be had once each season. None: it is always there.</summary>
        public string[] Tags { get; init; } = [];
    }
}
