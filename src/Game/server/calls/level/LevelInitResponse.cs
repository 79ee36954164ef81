namespace Marrowick.Game;

/// <summary>Goals and limits of a level, as currently configured on the server.</summary>
public sealed partial class LevelInitResponse : BaseSuccessResponse, ILevelConditions
{
    [PerGame]
    public static partial event Action<DictParser> OnParseResponse;

    /// <summary>Null when there are no offers.</summary>
    public StorePackage[]? AvailablePackages { get; private set; }

    /// <summary>Both high scores are -1 before the first play.</summary>
    public int PreviousHighScore { get; private set; } = -1;

    public int PreviousHighBaseScore { get; private set; } = -1;

    /// <summary>Skins of guests in a level of an event.</summary>
    public Character.Skin[] CharacterSkinsToEquip { get; private set; } = [];

    /// <summary>Supply id, or -1.</summary>
    public int DailySpecialSupplyId { get; private set; } = -1;

    public VovadazTreasureStatus? VovadazTreasureStatus { get; private set; }

    public Level.WinCondition[] WinConditions { get; private set; } = [];

    public Level.EndConditionType EndConType { get; private set; }

    public int EndConTarget { get; private set; }

    /// <summary>Whether the server classifies the level as hard.</summary>
    public bool IsHardLevel { get; private set; }

    /// <summary>Whether the level can be lost before its end.</summary>
    public bool IsFailWinCondition { get; private set; }

    public LevelSelection Selection =>
        Request is LevelInitRequest request ? new LevelSelection(request.LevelPath, request.levelType) : default;

    public Level.LevelType GetLevelType() => Selection.type;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        AvailablePackages = parser.GetParsedObjects("storePackages", StorePackage.Parse, false);
        PreviousHighScore = parser.GetOptInt("previousHighScore", -1);
        PreviousHighBaseScore = parser.GetOptInt("previousHighBaseScore", -1);
        CharacterSkinsToEquip = parser.GetParsedObjects("eventSkinsToEquip", Character.Skin.Parse);
        DailySpecialSupplyId = parser.GetOptInt("dailySpecial", -1);
        VovadazTreasureStatus =
            parser.GetOptParsedObject("vovadazTreasureStatus", Marrowick.Game.VovadazTreasureStatus.Parse);
        WinConditions = parser.GetParsedObjects("winConditions", Level.WinCondition.Parse);
        EndConType = parser.GetEnum("endCondition", Enum.Parse<Level.EndConditionType>);
        EndConTarget = parser.GetInt("endConditionTarget");
        IsHardLevel = parser.GetOptBool("hardLevel", false);
        IsFailWinCondition = parser.GetOptBool("failCondition", false);
        InvokeUtils.ProtectedInvoke(OnParseResponseListeners, parser);
    }
}
