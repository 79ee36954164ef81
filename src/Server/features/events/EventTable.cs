using System.Text.Json.Serialization;

namespace Marrowick.Server;

internal sealed record EventTable(EventTable.Row[] EventTemplates)
{
    /// <param name="LocIdTitle">Id of its name.</param>
    /// <param name="CurrencyId">Currency of its points.</param>
    /// <param name="StarCurrencyId">Currency paid for each goal.</param>
    internal sealed record Row(
        int Id, string Type, string LocIdTitle, int CurrencyId, int StarCurrencyId,
        [property: JsonPropertyName("server")] Terms Terms)
    {
        /// <summary>Whether its levels cost event energy.</summary>
        public bool HasOwnEnergy => Type != "vve";
    }

    /// <param name="Runs">
    /// Names of <see cref="RunKind"/>. Several are stages, which belong together if they begin in the same week.
    /// </param>
    /// <param name="Feature">Id in the table of feature unlocks.</param>
    /// <param name="UnlockLevel">Level that the game shows as the requirement.</param>
    /// <param name="HoursBefore">Hours before the start from which the game is told of the run.</param>
    /// <param name="Chapter">Null for an event with levels of several venues, which are listed in its units.</param>
    /// <param name="GrandPrizeId">Additional reward for first place; 0 for none.</param>
    /// <param name="Stages">One for each run, when all stages use the same levels.</param>
    /// <param name="Tiers">Rewards by rank. Null for the standard rewards.</param>
    /// <param name="PlaysPerDay">0 for no limit.</param>
    /// <param name="FirstPace">Share of their final score that the rivals have from the start.</param>
    internal sealed record Terms(
        string[] Runs, int Feature, LevelPath UnlockLevel, int HoursBefore, ChapterPath? Chapter = null,
        Unit[]? Units = null, int GrandPrizeId = 0, Outfit[]? Outfits = null, Stage[]? Stages = null,
        BoardTable.Tier[]? Tiers = null, int PlaysPerDay = 0, string? Judge = null,
        double FirstPace = 0.5, int SecondsToMilestone = 0)
    {
        [JsonIgnore]
        public RunKind[] Kinds => Array.ConvertAll(Runs, Enum.Parse<RunKind>);
    }

    /// <summary>Clothes that a level offers. While the guest wears them, the level gives more points.</summary>
    /// <param name="Percent">Percent of the level's average score.</param>
    internal sealed record Outfit(int LevelId, int SkinId, int Percent);

    /// <param name="Deck">Guests that replace those of the level.</param>
    /// <param name="GrandPrizeId">See <see cref="Terms"/>.</param>
    internal sealed record Stage(DeckRules Deck, int GrandPrizeId = 0);

    internal sealed record ChapterPath(int VenueId, int ChapterId);

    /// <summary>Group of levels that lead to a milestone.</summary>
    internal sealed record Unit(
        int Id, LevelPath[] FillerLevels, LevelPath MilestoneLevel, LevelPath? MilestoneLevelUnlockLevelId = null);
}
