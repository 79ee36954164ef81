using System.Text.Json.Serialization;

namespace Marrowick.Server;

internal sealed record EventTable(EventTable.Row[] EventTemplates)
{
    /// <param name="CurrencyId">Its points.</param>
    /// <param name="StarCurrencyId">One for each goal.</param>
    internal sealed record Row(
        int Id, string Type, int CurrencyId, int StarCurrencyId, [property: JsonPropertyName("server")] Terms Terms)
    {
        /// <summary>It is played with energy of its own.</summary>
        public bool HasOwnEnergy => Type != "vve";
    }

    /// <param name="Runs">
    /// Names of <see cref="RunKind"/>. More than one are stages, which belong together when they begin in one week.
    /// </param>
    /// <param name="Feature">In the table of feature unlocks.</param>
    /// <param name="UnlockLevel">The game shows by it how far the player has to be.</param>
    /// <param name="HoursBefore">So long before its start the game is told of a run.</param>
    /// <param name="Chapter">Null for an event with levels of several venues, which stand in its units.</param>
    /// <param name="GrandPrizeId">A reward for the first place, on top; 0 for none.</param>
    /// <param name="Stages">One for each of the runs, when all are played in the same levels.</param>
    /// <param name="Tiers">What the places win. Null for the usual prizes.</param>
    /// <param name="PlaysPerDay">0 for any number.</param>
    internal sealed record Terms(
        string[] Runs, int Feature, LevelPath UnlockLevel, int HoursBefore, ChapterPath? Chapter = null,
        Unit[]? Units = null, int GrandPrizeId = 0, Outfit[]? Outfits = null, Stage[]? Stages = null,
        BoardTable.Tier[]? Tiers = null, int PlaysPerDay = 0)
    {
        [JsonIgnore]
        public RunKind[] Kinds => Array.ConvertAll(Runs, Enum.Parse<RunKind>);
    }

    /// <summary>Clothes that a level offers. While their guest wears them, the level brings more points.</summary>
    /// <param name="Percent">Of the level's par.</param>
    internal sealed record Outfit(int LevelId, int SkinId, int Percent);

    /// <param name="Deck">Who comes, instead of those of the level.</param>
    /// <param name="GrandPrizeId">See <see cref="Terms"/>.</param>
    internal sealed record Stage(DeckRules Deck, int GrandPrizeId = 0);

    internal sealed record ChapterPath(int VenueId, int ChapterId);

    /// <summary>Levels that lead to a milestone.</summary>
    internal sealed record Unit(
        int Id, LevelPath[] FillerLevels, LevelPath MilestoneLevel, LevelPath? MilestoneLevelUnlockLevelId = null);
}
