namespace Marrowick.Game;

/// <summary>All that the player has reached in a venue.</summary>
public sealed class VenueProgress : ObjectWithIntId
{
    public static readonly Func<DictParser, VenueProgress> Parse = parser => new(parser);

    public VenueProgress(int id) : base(id) { }

    private VenueProgress(DictParser parser) : base(parser.GetInt("id"))
    {
        queueSize = parser.GetInt("queueSize");
        Chapters = parser.GetParsedObjectsWithIntId("chapters", ChapterProgress.Parse);
        Stations = parser.GetParsedObjectsWithIntId("stations", PlayerUpgrade.Parse);
        Characters = parser.GetParsedObjectsWithIntId("characters", PlayerUpgrade.Parse);
        Supplies = parser.GetParsedObjectsWithIntId("supplies", PlayerUpgrade.Parse);
        CharacterLoyalty = parser.GetParsedObjectsWithIntId("characterLoyalty", PlayerUpgrade.Parse);
        nextHelperBoostAvailableAt = parser.GetLong("nextHelperBoostAvailableAt");
        UpgradeMilestonesCollected = parser.GetIntArray("upgradeMilestonesCollected");
        TotalStarsEarned = parser.GetOptInt("totalStarsEarned", 0);
        UnlockedRestaurantRowVenue = parser.GetOptBool("unlockedRestaurantRowVenue", false);
    }

    /// <summary>How many parties can wait in line.</summary>
    public int queueSize { get; init; }
    public Dictionary<int, ChapterProgress> Chapters { get; init; } = [];
    public Dictionary<int, PlayerUpgrade> Stations { get; init; } = [];
    public Dictionary<int, PlayerUpgrade> Characters { get; init; } = [];
    public Dictionary<int, PlayerUpgrade> Supplies { get; init; } = [];
    public Dictionary<int, PlayerUpgrade> CharacterLoyalty { get; init; } = [];
    public long nextHelperBoostAvailableAt { get; init; }
    public int[] UpgradeMilestonesCollected { get; init; } = [];
    public int TotalStarsEarned { get; init; }
    public bool UnlockedRestaurantRowVenue { get; init; }

    public Dictionary<int, ChapterProgress> chapters => Chapters;
    public Dictionary<int, PlayerUpgrade> stations => Stations;
    public Dictionary<int, PlayerUpgrade> supplies => Supplies;
    public Dictionary<int, PlayerUpgrade> characterLoyalty => CharacterLoyalty;
}
