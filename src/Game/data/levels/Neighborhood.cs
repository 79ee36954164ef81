/*
 * Holds one neighborhood record, filled in two stages. The constructor reads ids and text keys
 * from the parser, and DoPostProcessing later resolves the ids into Venue and Currency objects
 * from the static config. Before that second stage, venues is empty and starCurrency is null.
 */
namespace Marrowick.Game;

/// <summary>Group of venues that share a star currency.</summary>
public sealed class Neighborhood(DictParser parser)
    : ObjectWithIntId(parser.GetInt("id")), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, Neighborhood> Parse = parser => new(parser);

    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly string name = parser.GetString("name");
    public readonly int[] venueIds = parser.GetIntArray("venueIds");
    public readonly int starCurrencyId = parser.GetInt("idOfStarCurrency");

    public Dictionary<int, Venue> venues { get; } = [];
    public Currency? starCurrency { get; private set; }

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        // Emptied first so that a repeated run keeps no venues from an earlier config.
        venues.Clear();
        foreach (var venueId in venueIds)
        {
            if (staticConfig.venues.TryGetValue(venueId, out var venue))
                venues[venueId] = venue;
            else
                DebugUtils.LogError($"Neighborhood with id {id} references invalid venue id {venueId}!");
        }
        // Unlike a bad venue id, an unknown currency id leaves null without a log entry.
        starCurrency = staticConfig.currencies.GetValueOrDefault(starCurrencyId);
    }
}
