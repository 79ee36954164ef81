using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The answer that begins a session: the player's whole record and what goes with it.</summary>
public sealed class LoginResponse : BaseSuccessResponse
{
    /// <summary>For features that have keys of their own in this answer.</summary>
    public static event Action<DictParser>? OnParseResponse
    {
        add => GameState.Of<Listeners>().All += value;
        remove => GameState.Of<Listeners>().All -= value;
    }

    /// <summary>There when the call was successful, like <see cref="SessionData"/>.</summary>
    public PlayerData Player { get; private set; } = null!;

    /// <summary>The town to which the player's code leads, when he has to choose between it and his own.</summary>
    public PlayerData? ConflictingPlayer { get; private set; }

    public TutorialConfig[] Tutorials { get; private set; } = [];

    public Message[] Messages { get; private set; } = [];

    public int DailyRewardedAdsAvailable { get; private set; }

    /// <summary>What the configuration says for this player alone.</summary>
    public StaticConfig? ConfigOverrides { get; private set; }

    public DateTime SessionStartedAt { get; private set; }

    /// <summary>Waits for the player to confirm that it is his.</summary>
    public string UnverifiedEmailAddress { get; private set; } = "";

    public MapSpawnObject[] MapSpawnObjects { get; private set; } = [];

    public AnnouncementConfig[] Announcements { get; private set; } = [];

    public VovadazTreasureStatus? VovadazTreasureStatus { get; private set; }

    public GlobalStoreTile[] AutoPopStoreTiles { get; private set; } = [];

    public DailyDripStatus[] DailyDripStatuses { get; private set; } = [];

    public SystemModal[] LoginSystemModals { get; private set; } = [];

    public SessionData SessionData { get; private set; } = null!;

    /// <summary>Null when the server could read the saved game.</summary>
    public RestoredSave? RestoredSave { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        if (!WasSuccessful)
            return;
        if (SessionSecurity is null)
            throw new FormatException("A login without a session.");
        Player = parser.GetParsedObject("player", PlayerData.Parse)
            ?? throw new FormatException("A login without a player.");
        ConflictingPlayer = parser.GetOptParsedObject("conflictingPlayer", PlayerData.Parse);
        Player.MapItemGroupStates = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
        Tutorials = parser.GetParsedObjects("tutorials", TutorialConfig.Parse);
        Messages = parser.GetParsedObjects("messages", Message.Parse);
        DailyRewardedAdsAvailable = parser.GetOptInt("dailyRewardedAdsAvailable", 1);
        ConfigOverrides = parser.GetOptParsedObject("overrides", StaticConfig.ParseOverrides);
        SessionStartedAt = parser.GetOptDate("sessionStartedAt", Runtime.Clock.LocalDate.DateTime);
        UnverifiedEmailAddress = parser.GetOptString("unverifiedEmail", "");
        MapSpawnObjects = parser.GetParsedObjects("mapSpawnObjects", MapSpawnObject.Parse);
        Announcements = parser.GetParsedObjects("announcements", AnnouncementConfig.Parse);
        VovadazTreasureStatus = parser.GetOptParsedObject("vovadazTreasureStatus", VovadazTreasureStatus.Parse);
        AutoPopStoreTiles = parser.GetParsedObjects("autoPopStoreTiles", GlobalStoreTile.Parse);
        DailyDripStatuses = parser.GetParsedObjects("dailyDripStatus", DailyDripStatus.Parse);
        LoginSystemModals = parser.GetParsedObjects("systemModals", SystemModal.Parse);
        RestoredSave = parser.GetOptParsedObject("restoredSave", RestoredSave.Parse);
        SessionData = new SessionData(
            parser.GetOptDateTimeFromUnixTimeMs("energyRefillPromoExpiration", DateTime.UnixEpoch),
            parser.GetParsedObjects("energyRefillPromoCost", ItemQuantity.Parse),
            parser.GetOptBool("nextEnergyRefillIsFree", false));
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().All, parser);
    }

    private sealed class Listeners
    {
        public Action<DictParser>? All;
    }
}
