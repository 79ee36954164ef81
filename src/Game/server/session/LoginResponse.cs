using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Start of a session: the full player record and related state.</summary>
public sealed partial class LoginResponse : BaseSuccessResponse
{
    /// <summary>Raised for features that parse their own members of this response.</summary>
    [PerGame]
    public static partial event Action<DictParser>? OnParseResponse;

    /// <summary>Set when the request was successful, like <see cref="SessionData"/>.</summary>
    public PlayerData Player { get; private set; } = null!;

    /// <summary>
    /// Game found by sync code or account, when the player has to choose between it and the current one.
    /// </summary>
    public PlayerData? ConflictingPlayer { get; private set; }

    public TutorialConfig[] Tutorials { get; private set; } = [];

    public Message[] Messages { get; private set; } = [];

    public int DailyRewardedAdsAvailable { get; private set; }

    /// <summary>Configuration values that apply to this player only.</summary>
    public StaticConfig? ConfigOverrides { get; private set; }

    public DateTime SessionStartedAt { get; private set; }

    /// <summary>Email address that the player has not confirmed yet.</summary>
    public string UnverifiedEmailAddress { get; private set; } = "";

    public MapSpawnObject[] MapSpawnObjects { get; private set; } = [];

    public AnnouncementConfig[] Announcements { get; private set; } = [];

    public VovadazTreasureStatus? VovadazTreasureStatus { get; private set; }

    public GlobalStoreTile[] AutoPopStoreTiles { get; private set; } = [];

    public DailyDripStatus[] DailyDripStatuses { get; private set; } = [];

    public SystemModal[] LoginSystemModals { get; private set; } = [];

    public SessionData SessionData { get; private set; } = null!;

    /// <summary>Null unless the saved game was damaged.</summary>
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
        InvokeUtils.ProtectedInvoke(OnParseResponseListeners, parser);
    }
}
