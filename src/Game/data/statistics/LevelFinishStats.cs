/*
 * Collects what happened during one play of a level and shapes it into request parameters. Boosts
 * and purchases are added as they occur, while most other figures are copied from the linked level
 * counters by TrySerializeLinkedLevelStats. Everything lands in one shared dictionary, which
 * GetRequestParams places under "stats". LinkLevelStats has to come before serializing, and
 * InstanceId has to be set before the checked GetRequestParams overload is called.
 */
namespace Marrowick.Game;

/// <summary>Report about one play of a level for the server.</summary>
public sealed class LevelFinishStats
{
    /// <summary>
    /// These constants are the key names inside the request, so changing a value changes what the
    /// server receives.
    /// </summary>
    public const string kHeartsKey = "hearts";
    public const string kConsumeBoostsKey = "boosts";
    public const string kStorePackageIdsKey = "purchases";
    public const string kColorMatchedPartyIndexes = "colorMatchedPartyIndexes";
    public const string kServedPartyIndexes = "servedPartyIndexes";
    public const string kCollectedLootPartyIndexesKey = "loot";
    public const string kFrenzyTimestampsKey = "frenzy";
    public const string kSuppliesServed = "suppliesServed";
    public const string kStationsUsed = "stationsUsed";

    /// <summary>
    /// These keys are present from the start, so they are sent even when nothing was recorded.
    /// Others, such as purchases and chains, appear only once something is written to them.
    /// </summary>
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

    /// <summary>Server's id for this play. Reports without it are rejected.</summary>
    public string InstanceId { get; set; } = "";

    /// <summary>False when the player left before the end.</summary>
    public bool Finished { get; set; }

    /// <summary>Saved when the game was closed during the level.</summary>
    public bool WasInterrupted { get; set; }

    /// <summary>
    /// Passes on the live dictionary, not a copy, so later entries also show up in parameters that
    /// were already handed out.
    /// </summary>
    public Dictionary<string, object?> GetRequestParams() => new()
    {
        ["levelInstanceId"] = InstanceId,
        ["actions"] = Array.Empty<object>(),
        ["stats"] = dictionary,
    };

    /// <param name="call">"finish" or "continue".</param>
    /// <exception cref="InvalidOperationException">The report has no instance id.</exception>
    public Dictionary<string, object?> GetRequestParams(string call) => InstanceId.Length > 0
        ? GetRequestParams()
        : throw new InvalidOperationException(
            $"Cannot request level {call}, because level instance ID is undefined. "
            + $"Were stats saved outside of a level? stats={this}");

    /// <summary>
    /// Ignores invalid character ids. It appends without merging, so two calls for one customer
    /// give two entries.
    /// </summary>
    public void AddHeartsEntry(int customerId, int quantity)
    {
        if (Customer.IsCharacterIdValid(customerId))
            Entries(kHeartsKey).Add(NewEntry(customerId, quantity));
    }

    /// <summary>
    /// Keeps one entry per boost and sums the quantities: adding boost 7 twice with amount 1 leaves
    /// a single entry with quantity 2.
    /// </summary>
    public void AddConsumeBoostsEntry(int boostId, int amountToAdd)
    {
        var boosts = Entries(kConsumeBoostsKey);
        var index = boosts.FindIndex(entry => Read(entry, "id") == boostId);
        if (index < 0)
            boosts.Add(NewEntry(boostId, amountToAdd));
        else
            boosts[index] = NewEntry(boostId, Read(boosts[index], "quantity") + amountToAdd);
    }

    /// <summary>
    /// Appends the bare id; buying the same package twice lists it twice.
    /// </summary>
    public void AddPurchasePackageEntry(int packageId) => Entries(kStorePackageIdsKey).Add(packageId);

    public void SetCoinsEntry(int coins) => dictionary["coins"] = coins;

    public void SetPartiesServedEntry(int parties) => dictionary["served"] = parties;

    /// <summary>Sets the counters of the current level, from which the report is written.</summary>
    public void LinkLevelStats(LevelStatsComponent? levelStats) => m_LevelStats = levelStats;

    /// <summary>
    /// Writes the report with copies of all lists, as it outlives the level. Earnings count only when the level has
    /// finished. A finished level stays finished, so that pausing in the outro does not lose the win.
    /// </summary>
    public void TrySerializeLinkedLevelStats(bool isQuittingLevel)
    {
        // Without linked counters the report stays as it is, Finished included.
        if (m_LevelStats is not { } stats)
            return;
        // Has to run before the hearts are copied below, because it changes the level's own
        // counters.
        TakeHeartsOfTutorial(stats.heartsCollectedPerCustomer);
        // Can only turn the flag on: quitting after a win gives true | false, which stays true,
        // while quitting midway gives false.
        Finished |= !isQuittingLevel;
        if (Finished)
        {
            SetCoinsEntry(stats.coinsCollected);
            dictionary[kCollectedLootPartyIndexesKey] = stats.droppedLootPartyIndexes.ToList();
            // AddHeartsEntry only appends, so without clearing first a second call would list
            // every character twice.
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
        // When there was no frenzy, the list already in the report is left in place.
        if (stats.frenzyActivatedTimestamps.Count > 0)
            dictionary[kFrenzyTimestampsKey] = stats.frenzyActivatedTimestamps.ToList();
        dictionary["colorMatchedCustomersServed"] = stats.colorMatches;
        dictionary[kColorMatchedPartyIndexes] = stats.colorMatchedPartyIndexes.ToList();
        dictionary["fastServiceBonusEarned"] = stats.fastServiceBonuses;
        dictionary["briskoModeTriggered"] = stats.briskoModeTriggers;
        // Without chain bonuses the key is not written, so a report may lack "chains" altogether.
        if (stats.chainBonuses.Count > 0)
            dictionary["chains"] = stats.chainBonuses.ToList();
        dictionary[kSuppliesServed] = new Dictionary<int, int>(stats.suppliesServed);
        dictionary[kStationsUsed] = new Dictionary<int, int>(stats.stationsUsed);
        dictionary["playTime"] = stats.playTime;
    }

    /// <summary>
    /// Uses the unchecked overload on purpose: the checked one puts this text into its exception,
    /// so calling it here with an empty id would recurse without end.
    /// </summary>
    public override string ToString() => $"{Json.Write(GetRequestParams())}(Finished={Finished})";

    /// <summary>
    /// During a tutorial with a running session, overwrites the hearts in the given dictionary with
    /// those of the session. Characters the session does not know keep their counted value; outside
    /// a tutorial nothing changes.
    /// </summary>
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

    /// <summary>Creates the list with its first entry.</summary>
    private List<object?> Entries(string key)
    {
        // Matches only lists of objects. A key holding a List<int>, such as kServedPartyIndexes,
        // would fail the test and have its list replaced by an empty one, so pass only keys for
        // hearts, boosts or purchases.
        if (dictionary.GetValueOrDefault(key) is List<object?> entries)
            return entries;
        entries = [];
        dictionary[key] = entries;
        return entries;
    }
}
