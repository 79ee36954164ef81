using System.Text.Json;

namespace Marrowick.Server;

internal sealed record TreasureTable(TreasureTable.Beach TreasureDigs)
{
    /// <param name="Biscuits">Cost of a dig.</param>
    /// <param name="Chests">Used in rotation.</param>
    internal sealed record Beach(int Biscuits, Chest[] Chests)
    {
        /// <param name="number">From 1.</param>
        public Chest FindChest(int number) => Chests[(number - 1) % Chests.Length];
    }

    internal sealed record Chest(int Digs, int RewardId, JsonElement[] Assets);
}
