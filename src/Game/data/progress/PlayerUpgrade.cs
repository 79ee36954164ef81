namespace Marrowick.Game;

/// <summary>Level of a station, supply or character that the player has or can buy.</summary>
public sealed class PlayerUpgrade(int id = 0, int level = 0) : ObjectWithIntIdLevel(id, level)
{
    public static readonly Func<DictParser, PlayerUpgrade> Parse = parser =>
        new(parser.GetInt("id"), parser.GetInt("level"))
        {
            UnlockPath = parser.GetOptParsedObject("unlock", LevelPath.Parse),
            VenueId = parser.GetOptInt("venueId", -1),
        };

    /// <summary>Level that unlocks it, or undefined for none.</summary>
    public LevelPath UnlockPath { get; init; }

    public int VenueId { get; init; } = -1;
}
