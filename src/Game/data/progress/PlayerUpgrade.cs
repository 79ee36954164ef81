namespace Marrowick.Game;

/// <summary>The level of a station, supply or character, owned or to be had.</summary>
public sealed class PlayerUpgrade(int id = 0, int level = 0) : ObjectWithIntIdLevel(id, level)
{
    public static readonly Func<DictParser, PlayerUpgrade> Parse = parser =>
        new(parser.GetInt("id"), parser.GetInt("level"))
        {
            UnlockPath = parser.GetOptParsedObject("unlock", LevelPath.Parse),
            VenueId = parser.GetOptInt("venueId", -1),
        };

    /// <summary>The level that unlocks it; undefined if none has to.</summary>
    public LevelPath UnlockPath { get; init; }

    public int VenueId { get; init; } = -1;
}
