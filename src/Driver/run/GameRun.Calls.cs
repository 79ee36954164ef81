using Marrowick.Game;

namespace Marrowick.Driver;

/// <remarks>
/// Shortcuts to later states of a player. Results of shifts are made up, but all calls are those of the game.
/// </remarks>
public sealed partial class GameRun
{
    /// <summary>
    /// Minimum duration of a simulated shift in seconds; levels that end after a number of guests take no longer.
    /// </summary>
    private const int ShortestShift = 120;

    private const double SecondsAtTable = 12;

    private static PlayerDataController Player => PlayerDataController.Instance;

    private static LevelConfigController Calls => LevelConfigController.Instance;

    private static LevelPath CurrentLevel => ((LevelStartRequest)Calls.CurrentStartResponse!.Request!).LevelPath;

    private static float ShiftLength
    {
        get
        {
            var level = StaticConfigController.Instance.GetLevelById(CurrentLevel)!;
            var seconds = level.endConditionType == Level.EndConditionType.seconds ? level.endConditionTarget : 0;
            return Math.Max(seconds, ShortestShift) + 1;
        }
    }

    /// <summary>Coins in the last report of a level.</summary>
    public int ReportedCoins { get; private set; }

    /// <summary>Makes all calls of a start without opening a scene. Returns whether they succeeded.</summary>
    public bool LogIn() => Ask(done => StaticConfigHttpController.Instance.RequestConfig(isLoaded => done(isLoaded)));

    /// <summary>Accepts "1-2-5", or "5" for a level of the first chapter.</summary>
    public static bool TryReadLevel(string text, out LevelPath level)
    {
        int[] ids = [.. text.Split('-').Select(static part => int.TryParse(part, out var id) ? id : 0)];
        level = ids switch
        {
            [var id] => PathOf(id),
            [var venue, var chapter, var id] => new LevelPath(venue, chapter, id),
            _ => default,
        };
        return level.IsDefined;
    }

    /// <inheritdoc cref="ReachLevel(LevelPath)"/>
    public void ReachLevel(int id) => ReachLevel(PathOf(id));

    /// <summary>
    /// Wins all levels before the target with three stars, and waits until the energy has regenerated.
    /// </summary>
    public void ReachLevel(LevelPath target)
    {
        Until(() => SessionManager.Instance.IsConfigLoaded, what: "the login");
        // Kitchens are not reached through the story.
        if (IsInKitchen(target))
            return;
        var levels = StaticConfigController.Instance.Config!.venues.Values
            .SelectMany(static venue => venue.chapters.Values)
            .Where(VenueProgressUtils.StoryChaptersOnlyFilter)
            .SelectMany(static chapter => chapter.levels.Values)
            .Where(VenueProgressUtils.StoryLevelsOnlyFilter)
            .Select(static level => level.Path)
            .Where(level => level < target && !HasStar(level))
            .Order();
        foreach (var level in levels.ToArray())
        {
            Require(StartLevel(level) && FinishLevel(), $"Level {level} could not be won.");
            Skip(TimeSpan.FromHours(1).TotalSeconds);
        }

        static bool HasStar(LevelPath level) =>
            Player.GetNumWinConditionsMet(level.venueId, level.chapterId, level.levelId) > 0;
    }

    /// <summary>Starts the first level this many times, and quits each time.</summary>
    public void SpendEnergy(int levels)
    {
        Until(() => SessionManager.Instance.IsConfigLoaded, what: "the login");
        for (var i = 0; i < levels; i++)
            Require(
                StartLevel(1) && Report(new LevelStatsComponent()), "The first level could not be started and left.");
    }

    /// <summary>Uses the free first refill, so that all further ones have a price.</summary>
    public void TakeFreeRefill()
    {
        SpendEnergy(levels: 1);
        var isTaken = Ask(done => SessionManager.Instance.ApiRequest(new EnergyRefillRequest(
            EnergyType.Standard,
            (_, response) =>
            {
                Player.UpdateEnergyBalance(EnergyType.Standard, ((EnergyRefillResponse)response).EnergyBalance);
                SessionManager.Instance.SessionData!.nextEnergyRefillIsFree = false;
                done(true);
            },
            (_, _, _) => done(false))));
        Require(isTaken, "The free refill could not be taken.");
    }

    /// <inheritdoc cref="EnterLevel(LevelPath, List{int})"/>
    public void EnterLevel(int id) => EnterLevel(PathOf(id));

    /// <summary>
    /// Enters a level without the menus before it, and waits for its scene. Wins earlier levels first.
    /// </summary>
    /// <param name="boosts">Ids of the boosts to use.</param>
    public void EnterLevel(LevelPath level, params List<int> boosts)
    {
        ReachLevel(level);
        Until(() => !SceneManager.Instance.StoryInProgress, what: "the end of the story");
        Settle();
        var row = StaticConfigController.Instance.GetLevelById(level)
            ?? throw new StuckException($"There is no level {level}.");
        if (IsOfEvent(row))
            OpenEventLevel(row);
        LevelSelectionController.Instance.SelectLTEventInstance(EventOf(level));
        LevelSelectionController.Instance.SelectLevelPath(level);
        Require(ShowLevel(level) && StartLevel(level, boosts), $"Level {level} could not be started.");
        // News may have begun to open in town.
        Until(() => !SceneManager.Instance.IsTransitioning);
        var hasArrived = Ask(
            done => LevelIntro.ChangeToSelectedVenue(level.venueId, () => done(true), () => done(false)));
        Require(hasArrived, $"The scene of level {level} has not come.");
    }

    /// <summary>
    /// Buys upgrades of the venue that have been available for this many levels, as long as the coins last.
    /// </summary>
    /// <param name="next">Level that is played next.</param>
    public void Improve(LevelPath next, int openFor)
    {
        Until(() => SessionManager.Instance.IsConfigLoaded, what: "the login");
        var config = StaticConfigController.Instance.Config!;
        LevelPath[] earlier =
        [
            .. config.venues[next.venueId].chapters.Values
                .SelectMany(static chapter => chapter.levels.Values)
                .Where(static level => !IsOfEvent(level))
                .Select(static level => level.Path)
                .Where(level => level < next)
                .Order(),
        ];
        if (earlier.Length < openFor)
            return;
        var last = earlier[^openFor];
        LevelSelectionController.Instance.SelectLevelPath(next);
        var supplies = from supply in config.supplies.Values
                       where supply.venueId == next.venueId
                       from level in supply.levels.Values.Where(IsOpen)
                       where level.level > Player.GetSupplyLevel(supply.id)
                       select (Price: PriceOf(level), Buy: BuySupply(supply.id));
        var stations = from station in config.stations.Values
                       where station.venueId == next.venueId
                       from level in station.levels.Values.Where(IsOpen)
                       where level.level > Player.GetStationLevel(station.id, Station.FIRST_LEVEL)
                       select (Price: PriceOf(level), Buy: BuyStation(station.id));
        // Sorted by price, which also puts lower levels first.
        foreach (var (price, buy) in supplies.Concat(stations).OrderBy(static upgrade => upgrade.Price).ToArray())
        {
            if (price > Player.GetCurrencyBalance(1))
                return;
            Require(Ask(buy), "An upgrade could not be bought.");
        }

        bool IsOpen(AUpgradeLevel level) => level.HasCost()
            && new LevelPath(next.venueId, level.unlockChapterId, level.unlockLevelId) <= last;

        static int PriceOf(AUpgradeLevel level) => level.cost.Sum(static cost => cost.quantity);

        static Action<Action<bool>> BuySupply(int id) =>
            done => Player.UpgradeSupply(id, () => done(true), () => done(false));

        static Action<Action<bool>> BuyStation(int id) =>
            done => Player.UpgradeStation(id, () => done(true), () => done(false));
    }

    public bool ShowLevel(int id) => ShowLevel(PathOf(id));

    public bool ShowLevel(LevelPath level) => Ask(done => Calls.CallLevelInit(
        level, StaticConfigController.Instance.GetLevelById(level)!.type, EventOf(level), (_, _) => done(true),
        (_, _, _) => done(false)));

    public bool StartLevel(int id) => StartLevel(PathOf(id));

    /// <param name="boosts">Ids of the boosts to use.</param>
    public bool StartLevel(LevelPath level, params List<int> boosts) => Ask(done => Calls.CallLevelStart(
        level, boosts, EventOf(level), (_, _) => done(true), (_, _, _) => done(false)));

    /// <summary>Lets the duration of the started level pass, and reports it.</summary>
    /// <param name="parties">Number of parties served at full happiness.</param>
    public bool FinishLevel(int parties = int.MaxValue)
    {
        m_Options.Time.Advance(ShiftLength);
        var served = FindPartiesWithRoom().Take(parties).ToArray();
        var guests = served.SelectMany(static party => party.members).ToArray();
        var indexes = Enumerable.Range(0, served.Length);
        Player.StatsController.Stats.Finished = true;
        return Report(new LevelStatsComponent
        {
            coinsCollected = served.Sum(CoinsOf),
            heartsCollectedPerCustomer = new() { [1] = guests.Sum(static guest => guest.maxHeartsDropped) },
            customersServed = guests.Length,
            customersServedAtMaxHappiness = guests.Length,
            fastServiceBonuses = served.Length,
            partyIndexReached = served.Length - 1,
            servedPartyIndexes = [.. indexes],
            droppedLootPartyIndexes = [.. indexes.Where(index => served[index].loot.Length > 0)],
            playTime = ShiftLength,
        });
    }

    /// <summary>
    /// Skips the shift of the venue that was just entered, up to the outro, with enough made-up coins for this many
    /// stars.
    /// </summary>
    public void EndShift(int stars)
    {
        CloseShift(stars);
        AwaitScene(ScenePaths.kLevelOutro.name!);
    }

    /// <summary>Skips the shift until closing time, and declines to continue.</summary>
    public void CloseShift(int stars)
    {
        var (game, level) = (Contexts.sharedInstance.game, LevelSelectionController.Instance.SelectedLevel!);
        RunOutOfTime(coins: stars > 0 ? level.winConditions[stars - 1].target : 0);
        Until(() => game.hasLevelEndDelay || IsAskedToGoOn);
        if (IsAskedToGoOn)
            Press(Engine.Key.Escape);
        Until(() => game.hasLevelEndDelay);
        CountEverybodyAsServed();
    }

    /// <summary>
    /// Starts the shift of the venue that was just entered, before its banner leaves by itself. Closes what introduces
    /// new dishes and guests.
    /// </summary>
    public void BeginShift() => Until(
        () => !ClosesIntroduction() && (TryTap("Begin") || Contexts.sharedInstance.game.isLevelStarted),
        what: "the start of the shift");

    /// <summary>Starts the shift of the venue that was just entered, and ends it immediately.</summary>
    /// <param name="coins">Made-up earnings; hearts or guests where the level's goal counts them.</param>
    public void RunOutOfTime(int coins)
    {
        var game = Contexts.sharedInstance.game;
        Skip(ShiftLength);
        BeginShift();
        Until(() => !ClosesIntroduction() && game.isLevelStarted && !game.isPaused);
        // The tap that began the shift did not ask for the window that ends it.
        Wait(1);
        StopShift(coins);
    }

    private bool ClosesIntroduction() => TryTap("NewItemModal/Close");

    /// <summary>Makes the time of the current shift run out.</summary>
    /// <inheritdoc cref="RunOutOfTime"/>
    public static void StopShift(int coins)
    {
        var game = Contexts.sharedInstance.game;
        var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
        switch (LevelSelectionController.Instance.SelectedLevel?.winConditions?.FirstOrDefault()?.type)
        {
            case Level.WinConditionType.Hearts:
                stats.heartsCollected = coins;
                break;
            case Level.WinConditionType.Customers:
                stats.customersServed = coins;
                break;
            default:
                stats.coinsCollected = coins;
                break;
        }
        LevelStatsUtils.ReplaceLevelStats(LevelStatsUtils.LevelStatsEntity!, stats);
        var level = game.levelEntity!;
        if (!level.hasCountdown)
        {
            level.isLevelTimerEnded = true;
            return;
        }
        level.ReplaceTimeRemaining(0.01f);
        game.levelTimeCountDownEntity!.ReplaceTimeRemaining(0.01f);
    }

    /// <summary>
    /// Marks all guests of the ended shift as served. The server limits the payment to what was possible in the time.
    /// </summary>
    public static void CountEverybodyAsServed()
    {
        var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
        stats.partyIndexReached = LevelStateUtils.NumParties - 1;
        stats.servedPartyIndexes = [.. Enumerable.Range(0, LevelStateUtils.NumParties)];
        stats.playTime = ShiftLength;
    }

    private static bool IsOfEvent(Level level) =>
        level.type is Level.LevelType.nip or Level.LevelType.vip or Level.LevelType.vve;

    /// <summary>Wins the earlier levels while the event runs.</summary>
    private void OpenEventLevel(Level level)
    {
        Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        var earlier = StaticConfigController.Instance.Config!.venues.Values
            .SelectMany(static venue => venue.chapters.Values)
            .SelectMany(static chapter => chapter.levels.Values)
            .Where(each => each.type == level.type && each.Path < level.Path)
            .Select(static each => each.Path)
            .Order();
        foreach (var path in earlier.ToArray())
        {
            Require(StartLevel(path) && FinishLevel(), $"Level {path} could not be won.");
            // Some levels open only after a while.
            Skip(TimeSpan.FromMinutes(5).TotalSeconds);
        }
    }

    /// <summary>Null for a level of the story.</summary>
    private static LTEventInstance? EventOf(LevelPath level) =>
        LTEventUtils.GetFirstActiveEventInstanceForChapter(level.chapterPath)
        ?? LTEventUtils.GetFirstActiveEventInstanceForVVELevel(level);

    private static bool IsInKitchen(LevelPath level) =>
        StaticConfigController.Instance.GetLevelById(level) is { type: Level.LevelType.cooking };

    private static LevelPath PathOf(int id) => new(1, 1, id);

    /// <summary>Returns the parties that get a table before the end of the shift.</summary>
    private static IEnumerable<Party> FindPartiesWithRoom()
    {
        var level = StaticConfigController.Instance.GetLevelById(CurrentLevel)!;
        var tables = StaticConfigController.Instance.GetLayoutById(level.venueLayoutId)?.elements.Values
            .Count(static table => table.enabled) ?? 0;
        var arrivals = new List<double>();
        foreach (var party in Calls.CurrentStartResponse!.GetPartiesFromResponse().Select(static party => party.PartyData))
        {
            var arrival = arrivals.LastOrDefault() + party.queueDelayInMilliseconds / 1000.0;
            if (tables > 0 && arrivals.Count >= tables)
                arrival = Math.Max(arrival, arrivals[^tables] + SecondsAtTable);
            if (arrival >= ShiftLength)
                yield break;
            arrivals.Add(arrival);
            yield return party;
        }
    }

    /// <summary>Coins of a party: two for sitting down, the orders, and a full tip.</summary>
    private static int CoinsOf(Party party)
    {
        // Calculated for the cheapest table or room.
        var path = CurrentLevel;
        var seat = StaticConfigController.Instance.GetChapterByIds(path.venueId, path.chapterId)!.stationIds
            .Select(StaticConfigController.Instance.GetStationById)
            .Max(static station => station?.GetFirstLevel()?.payout ?? 0);
        var bill = seat + party.orders.Sum(static order => order.values.Sum());
        return bill + (int)Math.Round(bill * party.members.Average(static guest => guest.tipPercent) / 100);
    }

    private static void Require(bool hasWorked, string otherwise)
    {
        if (!hasWorked)
            throw new StuckException(otherwise);
    }

    private bool Report(LevelStatsComponent stats)
    {
        var level = Contexts.sharedInstance.game.CreateEntity();
        level.AddComponent(GameComponentsLookup.LevelStats, stats);
        ReportedCoins = stats.coinsCollected;
        var isTaken = Ask(done => Calls.FinishCurrentLevel(Contexts.sharedInstance.game, done));
        level.Destroy();
        return isTaken;
    }

    /// <summary>Runs frames until the call is answered or an error message appears.</summary>
    public bool Ask(Action<Action<bool>> ask)
    {
        bool? answer = null;
        ask(isDone => answer = isDone);
        Until(() => answer is not null || HttpUtils.IsErrorDisplayed, what: "an answer");
        return answer ?? false;
    }
}
