/*
 * Holds the event point multipliers from the rules and hands them on as one ProjectPoints value
 * through Rates.
 */
using System.Text.Json.Serialization;
using Marrowick.Protocol;

namespace Marrowick.Server;

internal sealed record PointTable(PointTable.Numbers Constants)
{
    internal sealed record Numbers(
        int EventPointMultiplierCoins,
        int EventPointMultiplierHearts,
        int EventPointMultiplierMaxHappiness,
        int EventPointMultiplierFastService,
        int EventPointMultiplierChainNumber,
        int EventPointMultiplierColorMatch,
        int EventPointMultiplierFrenzy)
    {
        /// <summary>
        /// Derived from the numbers above, so it stays out of the JSON. The arguments go by
        /// position; swapped ones would still compile.
        /// </summary>
        [JsonIgnore]
        public ProjectPoints Rates => new(
            EventPointMultiplierCoins, EventPointMultiplierHearts, EventPointMultiplierMaxHappiness,
            EventPointMultiplierFastService, EventPointMultiplierChainNumber, EventPointMultiplierColorMatch,
            EventPointMultiplierFrenzy);
    }
}
