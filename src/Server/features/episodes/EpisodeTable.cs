using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Episodes. They rotate, one for each season.</summary>
internal sealed record EpisodeTable(EpisodeTable.Row[] Episodes)
{
    public Row RowOf(long season) => Episodes[season % Episodes.Length];

    /// <param name="StartDate">Unix milliseconds, like the end.</param>
    internal sealed record Row(int Id, int CurrencyId, long StartDate, long EndDate)
    {
        /// <summary>Names and pictures, passed on to the game.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }
}
