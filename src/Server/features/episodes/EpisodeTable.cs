using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>The stories that episodes tell. They take turns, a season each.</summary>
internal sealed record EpisodeTable(EpisodeTable.Row[] Episodes)
{
    public Row RowOf(long season) => Episodes[season % Episodes.Length];

    /// <param name="StartDate">Unix milliseconds, as the end.</param>
    internal sealed record Row(int Id, int CurrencyId, long StartDate, long EndDate)
    {
        /// <summary>Names and pictures, which are for the game alone.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }
}
