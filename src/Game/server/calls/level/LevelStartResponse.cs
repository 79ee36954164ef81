namespace Marrowick.Game;

/// <summary>Data for one play of a level.</summary>
public sealed partial class LevelStartResponse : BaseSuccessResponse
{
    private PartyInstance[]? m_Parties;

    [PerGame]
    public static partial event Action<DictParser> OnParseResponse;

    /// <summary>Number of parties that can wait in line.</summary>
    public int QueueSize { get; private set; }

    public int VenueConfigurationId { get; private set; }

    /// <summary>Id by which the server matches the report to this play.</summary>
    public string LevelInstanceId { get; private set; } = "";

    /// <summary>One entry per boost id; null when the id is not configured.</summary>
    public Boost?[] ActiveBoosts { get; private set; } = [];

    public DynamicDifficultyConfig? DynamicDifficultyProperties { get; private set; }

    /// <summary>Balance after paying for the level.</summary>
    public EnergyBalance? EnergyBalance { get; private set; }

    public ItemQuantity[] Rewards { get; private set; } = [];

    public ItemQuantity[] Costs { get; private set; } = [];

    /// <summary>Already applied to the orders of the parties.</summary>
    public LimitedTimeIdSwap[] SupplySwaps { get; private set; } = [];

    public LimitedTimeIdSwap[] StationSwaps { get; private set; } = [];

    /// <summary>Empty when everything that the player owns is available.</summary>
    public UnlockedStationLevel[] UnlockedStationLevels { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    public DailyGoal[] UpdatedPlayerDailyGoals { get; private set; } = [];

    /// <summary>Null when the response contains none.</summary>
    public TutorialConfig[]? AddedTutorials { get; private set; }

    /// <summary>Whether the player may buy a continuation when the level has ended.</summary>
    public bool ContinueAvailable { get; private set; }

    /// <summary>Whether the player may continue by watching an advertisement.</summary>
    public bool AdContinueAvailable { get; private set; }

    /// <summary>Null when it cannot be bought.</summary>
    public Cost? PayToContinueCost { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        SelectLevel();
        QueueSize = parser.GetInt("queueSize");
        VenueConfigurationId = parser.GetInt("venueConfigurationId");
        LevelInstanceId = parser.GetOptString("levelInstanceId", "");
        ActiveBoosts = Array.ConvertAll(
            parser.GetIntArray("activeBoosts"), StaticConfigController.Instance.GetBoostById);
        m_Parties = CustomerPartyUtils.ParsePartiesAndCreateInstances(parser);
        DynamicDifficultyProperties =
            parser.GetParsedObject("levelDifficultyModifiers", DynamicDifficultyConfig.Parse);
        if (TutorialManager.Instance is { InTutorialMode: true, AdditiveParties: not null })
            AddToVenuePartyTutorialStepSystem.PrependAdditiveTutorialPartyToParty(ref m_Parties);
        EnergyBalance = parser.GetParsedObject("energy", Marrowick.Game.EnergyBalance.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        SupplySwaps = parser.GetParsedObjects("supplySwaps", LimitedTimeIdSwap.Parse);
        StationSwaps = parser.GetParsedObjects("stationSwaps", LimitedTimeIdSwap.Parse);
        UnlockedStationLevels = parser.GetParsedObjects("unlockedStationLevels", UnlockedStationLevel.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        UpdatedPlayerDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
        AddedTutorials = parser.GetParsedObjects("tutorialsAdded", TutorialConfig.Parse, false);
        ContinueAvailable = parser.GetOptBool("continueAvailable", false);
        AdContinueAvailable = parser.GetOptBool("adContinueAvailable", false);
        PayToContinueCost = LevelContinueResponse.ReadCost(parser);
        InvokeUtils.ProtectedInvoke(OnParseResponseListeners, parser);
    }

    /// <summary>Returns the parties in order of arrival.</summary>
    public PartyInstance[] GetPartiesFromResponse() =>
        m_Parties ??= CustomerPartyUtils.ParsePartiesAndCreateInstances(new DictParser(m_ResponseParams, GetType()));

    /// <param name="parties">Null to use those of the response.</param>
    public void SetParties(PartyInstance[]? parties) => m_Parties = parties;

    public bool IsStationLevelLocked(int stationId) =>
        UnlockedStationLevel.AreNotEmptyAndExcludesId(UnlockedStationLevels, stationId);

    public bool IsSupplyOrderedInLevel(int supplyId) =>
        Array.Exists(GetPartiesFromResponse(), party => party.PartyData.HasOrderForSupplyId(supplyId));

    public HashSet<int> GetUniqueSuppliesOrdered() =>
    [
        .. GetPartiesFromResponse().SelectMany(party => party.PartyData.orders).SelectMany(order => order.supplies),
    ];

    /// <summary>Selects the level first, as prices depend on it.</summary>
    private void SelectLevel()
    {
        var selection = LevelSelectionController.Instance;
        if (((Request as LevelStartRequest)?.LevelPath ?? selection.SelectedLevel?.Path) is { } path)
            selection.StartLevel(path.venueId, path.chapterId, path.levelId);
    }
}
