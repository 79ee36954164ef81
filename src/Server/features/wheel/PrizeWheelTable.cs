using System.Text.Json;

namespace Marrowick.Server;

internal sealed record PrizeWheelTable(PrizeWheelTable.Fair PrizeWheels)
{
    /// <param name="FirstWheelId">Wheel on which players have one spin at the start.</param>
    internal sealed record Fair(int FirstWheelId, Wheel[] Wheels, RewardType[] RewardTypes, Offer[] Shop)
    {
        public Wheel Find(int id) => Array.Find(Wheels, wheel => wheel.Id == id)
            ?? throw new RefusedException($"there is no wheel {id}");
    }

    /// <param name="CostId">Price of a spin. Null if spins can only be won.</param>
    internal sealed record Wheel(
        int Id, string Name, int ShuffleCostId, Slot[] Slots, JsonElement[] Assets, int? CostId = null);

    /// <param name="Weight">Probability in percent.</param>
    internal sealed record Slot(int Id, int RewardId, int Weight, bool IsJackpot = false);

    internal sealed record RewardType(int Id, string Name, string Type, JsonElement[] Assets);

    /// <param name="Tokens">Price in tokens.</param>
    internal sealed record Offer(int RewardId, int Tokens)
    {
        /// <summary>Dated tags of a reward that can be bought once each season. Empty for permanent ones.</summary>
        public string[] Tags { get; init; } = [];
    }
}
