/*
 * Turns the server's answer to a LevelFinishRequest, for a finished and an abandoned level alike,
 * into typed properties. ParseResponse does the work: it lets the base class read its part, fills
 * the properties from the named fields, and then hands the same parser to the subscribers of
 * OnParseResponse. Until it has run, the properties hold only their initial values, mostly empty
 * collections, null or zero. The setters are private, so other classes can read the result but not
 * assign to it. Subscribers are kept in a Listeners object obtained from GameState, not in the
 * response.
 */
namespace Marrowick.Game;

/// <summary>Result of a level, as calculated by the server.</summary>
public sealed class LevelFinishResponse : BaseSuccessResponse
{
    /// <summary>
    /// Adding, removing and raising each look up the Listeners object through GameState, so a
    /// handler can be removed only while GameState returns the same object to which it was added.
    /// </summary>
    public static event Action<DictParser> OnParseResponse
    {
        add => GameState.Of<Listeners>().ParseResponse += value;
        remove => GameState.Of<Listeners>().ParseResponse -= value;
    }

    public ItemQuantity[] rewards { get; private set; } = [];

    public ActiveTotemBoost[] activeTotems { get; private set; } = [];

    public Memento[] updatedMementos { get; private set; } = [];

    public QuestStatus[] updatedQuests { get; private set; } = [];

    /// <summary>Keyed by group id.</summary>
    public Dictionary<int, MapItemGroupState> updatedMap { get; private set; } = [];

    /// <summary>Offers to show after the level, or null to keep the previous ones.</summary>
    public GlobalStoreTile[]? autoPopStoreTiles { get; private set; }

    public DailyDripStatus[] dailyDripStatuses { get; private set; } = [];

    /// <summary>Items used up or bought during the level.</summary>
    public ItemQuantity[] costs { get; private set; } = [];

    public CharacterData[] charactersUpdated { get; private set; } = [];

    /// <summary>Null when the response contains none.</summary>
    public TutorialConfig[]? addedTutorials { get; private set; }

    /// <summary>
    /// Stays 0 when the response names no time.
    /// </summary>
    public long nextHelperBoostAvailableAt { get; private set; }

    public LevelPath levelPath { get; private set; }

    /// <summary>Id of the event instance, or 0.</summary>
    public int eventInstanceId { get; private set; }

    /// <summary>Number of times that the player has played the level.</summary>
    public int numLevelAttempts { get; private set; }

    /// <summary>Whether the event ended before the report arrived.</summary>
    public bool eventExpired { get; private set; }

    /// <summary>Score without bonuses.</summary>
    public int baseScore { get; private set; }

    public int previousHighBaseScore { get; private set; }

    public int previousHighScore { get; private set; }

    public int score { get; private set; }

    /// <summary>Progress in all chapters of the venue.</summary>
    public Dictionary<int, ChapterProgress> venueChapterProgress { get; private set; } = [];

    /// <summary>Progress in all venues, or null unless the level has unlocked a venue.</summary>
    public Dictionary<int, VenueProgress>? venueProgressMap { get; private set; }

    public int venueTotalStarsEarned { get; private set; }

    public int furthestChapterUnlockedId { get; private set; }

    public DailyGoal[] updatedDailyGoals { get; private set; } = [];

    public VaultEventProgressUpdate[] vaultEventUpdates { get; private set; } = [];

    /// <summary>Null when the response does not contain them.</summary>
    public MapSpawnObject[]? mapSpawnObjects { get; private set; }

    public int[] winConditionsMet { get; private set; } = [];

    /// <summary>Whether part of a reward was lost because the player reached a currency limit.</summary>
    public bool currencyCapExceeded { get; private set; }

    public VovadazTreasureStatus? vovadazTreasureStatus { get; private set; }

    public MarrowickLeaderboardRow[] levelLeaderboard { get; private set; } = [];

    public MarrowickLeaderboardRow[] eventLeaderboard { get; private set; } = [];

    /// <summary>Null when the response does not contain it.</summary>
    public int? dailyRewardedAdsAvailable { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        activeTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        updatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        updatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        updatedMap = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
        // The check keeps the property null when the field is absent, which callers must tell
        // apart from a list that was sent. Fields read without such a check, like the rewards
        // above, yield a collection in either case.
        if (parser.HasField("autoPopStoreTiles"))
            autoPopStoreTiles = parser.GetParsedObjects("autoPopStoreTiles", GlobalStoreTile.Parse);
        if (parser.HasField("mapSpawnObjects"))
            mapSpawnObjects = parser.GetParsedObjects("mapSpawnObjects", MapSpawnObject.Parse);
        dailyDripStatuses = parser.GetParsedObjects("dailyDripStatus", DailyDripStatus.Parse);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        charactersUpdated = parser.GetParsedObjects("characters", CharacterData.Parse);
        // The false argument allows a null result, which the lists read without it do not have.
        // The field is also named differently from the property, as with "goals" and "characters".
        addedTutorials = parser.GetParsedObjects("tutorialsAdded", TutorialConfig.Parse, false);
        nextHelperBoostAvailableAt = parser.GetOptLong("nextHelperBoostAvailableAt", 0);
        // Parsing the path also receives the parameters that the request sent, or null when no
        // request is attached to this response.
        levelPath = parser.GetParsedObject("globalLevelId", LevelPath.Parse, Request?.RequestParams);
        eventInstanceId = parser.GetOptInt("eventId", 0);
        // A missing count is read as 1, not 0, since the result itself implies one play.
        numLevelAttempts = parser.GetOptInt("attempts", 1);
        eventExpired = parser.GetOptBool("eventExpired", false);
        baseScore = parser.GetInt("baseScore");
        // Both earlier high scores are read without a fallback here, whereas LevelInitResponse
        // uses -1 when they are missing.
        previousHighBaseScore = parser.GetInt("previousHighBaseScore");
        previousHighScore = parser.GetInt("previousHighScore");
        score = parser.GetInt("score");
        venueChapterProgress = parser.GetParsedObjectsWithIntId("venueChapterProgress", ChapterProgress.Parse);
        // Guarded so that null continues to mean that no venue was unlocked. Entries that fail to
        // parse are skipped, so the map can hold fewer venues than the response listed.
        if (parser.HasField("venues"))
            venueProgressMap = parser.GetParsedObjectsWithIntId("venues", VenueProgress.Parse, skipFailedEntries: true);
        venueTotalStarsEarned = parser.GetInt("venueTotalStarsEarned");
        furthestChapterUnlockedId = parser.GetInt("furthestChapterUnlockedId");
        updatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
        vaultEventUpdates = parser.GetParsedObjects("vaultEventUpdates", VaultEventProgressUpdate.Parse);
        winConditionsMet = parser.GetIntArray("winConditionsMet");
        currencyCapExceeded = parser.GetOptBool("currencyCapExceeded", false);
        vovadazTreasureStatus = parser.GetOptParsedObject("vovadazTreasureStatus", VovadazTreasureStatus.Parse);
        levelLeaderboard = parser.GetParsedObjects("levelLeaderboard", MarrowickLeaderboardRow.Parse);
        eventLeaderboard = parser.GetParsedObjects("eventLeaderboard", MarrowickLeaderboardRow.Parse);
        // Keeps zero and unknown apart: a field containing 0 gives 0, meaning that no
        // advertisements are left, while a missing field leaves null.
        if (parser.HasField("dailyRewardedAdsAvailable"))
            dailyRewardedAdsAvailable = parser.GetInt("dailyRewardedAdsAvailable");
        // Must stay last, so that the properties are already filled when subscribers run. They
        // receive the parser, not this object, and read the fields they need themselves. The
        // delegate is null when nobody has subscribed.
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().ParseResponse, parser);
    }

    /// <summary>
    /// Being private, this type can be requested from GameState only by the response, which keeps
    /// other classes from reaching the delegate directly.
    /// </summary>
    private sealed class Listeners
    {
        /// <summary>
        /// A plain field and not an event, because the enclosing class has to invoke it as well as
        /// add to it.
        /// </summary>
        public Action<DictParser>? ParseResponse;
    }
}
