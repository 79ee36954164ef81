using System.Text.Json;

namespace Marrowick.Server;

internal sealed record TreasureTable(TreasureTable.Beach TreasureDigs)
{
    /// <param name="Biscuits">What a dig costs.</param>
    /// <param name="Chests">They take turns.</param>
    internal sealed record Beach(int Biscuits, Chest[] Chests)
    {
        /// <param name="number">From 1.</param>
        public Chest FindChest(int number) => Chests[(number - 1) % Chests.Length];
    }

    internal sealed record Chest(int Digs, int RewardId, JsonElement[] Assets);
}
