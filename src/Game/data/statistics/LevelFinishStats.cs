namespace Marrowick.Game;

/// <summary>The report of one level, as the server gets it.</summary>
public sealed class LevelFinishStats
{
    public const string kHeartsKey = "hearts";
    public const string kConsumeBoostsKey = "boosts";
    public const string kStorePackageIdsKey = "purchases";
    public const string kColorMatchedPartyIndexes = "colorMatchedPartyIndexes";
    public const string kServedPartyIndexes = "servedPartyIndexes";
    public const string kCollectedLootPartyIndexesKey = "loot";
    public const string kFrenzyTimestampsKey = "frenzy";
    public const string kSuppliesServed = "suppliesServed";
    public const string kStationsUsed = "stationsUsed";

    public Dictionary<string, object?> dictionary = new()
    {
        [kHeartsKey] = new List<object?>(),
        [kConsumeBoostsKey] = new List<object?>(),
        [kServedPartyIndexes] = new List<int>(),
        [kCollectedLootPartyIndexesKey] = new List<int>(),
        [kFrenzyTimestampsKey] = new List<int>(),
        [kSuppliesServed] = new Dictionary<int, int>(),
        [kStationsUsed] = new Dictionary<int, int>(),
    };

    private LevelStatsComponent? m_LevelStats;

    /// <summary>The server's name for this one play, without which it takes no report.</summary>
    public string InstanceId { get; set; } = "";

    /// <summary>The level was played to its end, not left.</summary>
    public bool Finished { get; set; }

    public Dictionary<string, object?> GetRequestParams() => new()
    {
        ["levelInstanceId"] = InstanceId,
        ["actions"] = Array.Empty<object>(),
        ["stats"] = dictionary,
    };

    /// <param name="call">"finish" or "continue".</param>
    /// <exception cref="InvalidOperationException">The server could not tell which level it is about.</exception>
    public Dictionary<string, object?> GetRequestParams(string call) => InstanceId.Length > 0
        ? GetRequestParams()
        : throw new InvalidOperationException(
            $"Cannot request level {call}, because level instance ID is undefined. "
            + $"Were stats saved outside of a level? stats={this}");

    public void AddHeartsEntry(int customerId, int quantity)
    {
        if (Customer.IsCharacterIdValid(customerId))
            Entries(kHeartsKey).Add(NewEntry(customerId, quantity));
    }

    public void AddConsumeBoostsEntry(int boostId, int amountToAdd)
    {
        var boosts = Entries(kConsumeBoostsKey);
        var index = boosts.FindIndex(entry => Read(entry, "id") == boostId);
        if (index < 0)
            boosts.Add(NewEntry(boostId, amountToAdd));
        else
            boosts[index] = NewEntry(boostId, Read(boosts[index], "quantity") + amountToAdd);
    }

    public void AddPurchasePackageEntry(int packageId) => Entries(kStorePackageIdsKey).Add(packageId);

    public void SetCoinsEntry(int coins) => dictionary["coins"] = coins;

    public void SetPartiesServedEntry(int parties) => dictionary["served"] = parties;

    /// <summary>The running level's counters; the report is written from them.</summary>
    public void LinkLevelStats(LevelStatsComponent? levelStats) => m_LevelStats = levelStats;

    /// <summary>
    /// Writes the report, with copies of all lists: it outlives the level. What a level earns counts only at its end;
    /// once it has ended it stays so, or a pause in the outro would lose the win.
    /// </summary>
    public void TrySerializeLinkedLevelStats(bool isQuittingLevel)
    {
        if (m_LevelStats is not { } stats)
            return;
        TakeHeartsOfTutorial(stats.heartsCollectedPerCustomer);
        Finished |= !isQuittingLevel;
        if (Finished)
        {
            SetCoinsEntry(stats.coinsCollected);
            dictionary[kCollectedLootPartyIndexesKey] = stats.droppedLootPartyIndexes.ToList();
            Entries(kHeartsKey).Clear();
            foreach (var (characterId, hearts) in stats.heartsCollectedPerCustomer)
                AddHeartsEntry(characterId, hearts);
        }
        SetPartiesServedEntry(stats.customersServed);
        dictionary["appeared"] = stats.partyIndexReached;
        dictionary["lost"] = stats.customersLost;
        dictionary["customersServedAtMaxHappiness"] = stats.customersServedAtMaxHappiness;
        dictionary["maxHappinessServedPartyIndexes"] = stats.maxHappinessServedPartyIndexes.ToList();
        dictionary["swaps"] = stats.swapsUsed;
        dictionary["helper"] = stats.helperBoostTimestamp;
        dictionary[kServedPartyIndexes] = stats.servedPartyIndexes.ToList();
        if (stats.frenzyActivatedTimestamps.Count > 0)
            dictionary[kFrenzyTimestampsKey] = stats.frenzyActivatedTimestamps.ToList();
        dictionary["colorMatchedCustomersServed"] = stats.colorMatches;
        dictionary[kColorMatchedPartyIndexes] = stats.colorMatchedPartyIndexes.ToList();
        dictionary["fastServiceBonusEarned"] = stats.fastServiceBonuses;
        dictionary["briskoModeTriggered"] = stats.briskoModeTriggers;
        if (stats.chainBonuses.Count > 0)
            dictionary["chains"] = stats.chainBonuses.ToList();
        dictionary[kSuppliesServed] = new Dictionary<int, int>(stats.suppliesServed);
        dictionary[kStationsUsed] = new Dictionary<int, int>(stats.stationsUsed);
        dictionary["playTime"] = stats.playTime;
    }

    public override string ToString() => $"{Json.Write(GetRequestParams())}(Finished={Finished})";

    private static void TakeHeartsOfTutorial(Dictionary<int, int> heartsPerCharacter)
    {
        var tutorials = TutorialManager.Instance;
        var session = tutorials.LevelFinishStatsSession;
        if (!tutorials.InTutorialMode || !session.HasSession)
            return;
        foreach (var character in StaticConfigController.Instance.GetAllCharacters())
        {
            if (session.HasHeartsForCharacter(character.id))
                heartsPerCharacter[character.id] = session.GetHeartsForCharacter(character.id);
        }
    }

    private static Dictionary<string, object?> NewEntry(int id, int quantity) =>
        new() { ["id"] = id, ["quantity"] = quantity };

    private static int Read(object? entry, string key) =>
        new DictParser(entry as Dictionary<string, object?>, typeof(LevelFinishStats)).GetInt(key);

    /// <summary>Made by the first entry.</summary>
    private List<object?> Entries(string key)
    {
        if (dictionary.GetValueOrDefault(key) is List<object?> entries)
            return entries;
        entries = [];
        dictionary[key] = entries;
        return entries;
    }
}
