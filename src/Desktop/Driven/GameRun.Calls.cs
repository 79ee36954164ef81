using Marrowick.Game;

namespace Marrowick.Desktop;

/// <remarks>
/// Short ways to a later state of the player. What happens in a shift is made up; all calls are the game's own.
/// </remarks>
public sealed partial class GameRun
{
    /// <summary>Seconds; no level of the diner lasts longer.</summary>
    private const double ShiftLength = 121;

    private static PlayerDataController Player => PlayerDataController.Instance;

    private static LevelConfigController Calls => LevelConfigController.Instance;

    /// <summary>All calls of a start, without a scene. Answers whether they have worked.</summary>
    public bool LogIn() => Ask(done => StaticConfigHttpController.Instance.RequestConfig(isLoaded => done(isLoaded)));

    /// <summary>Wins all levels before it with three stars, and waits until their energy has grown back.</summary>
    public void ReachLevel(int id)
    {
        Until(() => SessionManager.Instance.IsConfigLoaded, what: "the login");
        for (var level = 1; level < id; level++)
        {
            if (Player.IsFiniteLevelUnlocked(1, 1, level + 1))
                continue;
            Require(StartLevel(level) && FinishLevel(), $"Level {level} could not be won.");
            Skip(TimeSpan.FromHours(1).TotalSeconds);
        }
    }

    /// <summary>Starts the first level so often, and leaves it at once.</summary>
    public void SpendEnergy(int levels)
    {
        Until(() => SessionManager.Instance.IsConfigLoaded, what: "the login");
        for (var i = 0; i < levels; i++)
            Require(
                StartLevel(1) && Report(new LevelStatsComponent()), "The first level could not be started and left.");
    }

    /// <summary>Without the menus before it, until its scene is on top. Levels before it are won first.</summary>
    public void EnterLevel(int id)
    {
        ReachLevel(id);
        Settle();
        LevelSelectionController.Instance.SelectLevelPath(PathOf(id));
        Require(ShowLevel(id) && StartLevel(id), $"Level {id} could not be started.");
        var hasArrived = Ask(
            done => LevelIntro.ChangeToSelectedVenue(PathOf(id).venueId, () => done(true), _ => done(false)));
        Require(hasArrived, $"The scene of level {id} has not come.");
    }

    public bool ShowLevel(int id) => Ask(done => Calls.CallLevelInit(
        PathOf(id), Level.LevelType.story, null, (_, _) => done(true), (_, _, _) => done(false)));

    public bool StartLevel(int id) => Ask(done => Calls.CallLevelStart(
        PathOf(id), null, null, (_, _) => done(true), (_, _, _) => done(false)));

    /// <summary>Lets the time of the level that was started go by, and reports it.</summary>
    /// <param name="parties">So many are delighted.</param>
    public bool FinishLevel(int parties = int.MaxValue)
    {
        m_Options.Time.Advance(ShiftLength);
        var served = Calls.CurrentStartResponse!.GetPartiesFromResponse()
            .Take(parties)
            .Select(static party => party.PartyData)
            .ToArray();
        var guests = served.SelectMany(static party => party.members).ToArray();
        var indexes = Enumerable.Range(0, served.Length);
        Player.StatsController.Stats.Finished = true;
        return Report(new LevelStatsComponent
        {
            coinsCollected = served.Sum(CoinsOf),
            heartsCollectedPerCustomer = new() { [1] = guests.Sum(static guest => guest.maxHeartsDropped) },
            customersServed = guests.Length,
            partyIndexReached = served.Length - 1,
            servedPartyIndexes = [.. indexes],
            droppedLootPartyIndexes = [.. indexes.Where(index => served[index].loot.Length > 0)],
            playTime = (float)ShiftLength,
        });
    }

    private static LevelPath PathOf(int id) => new(1, 1, id);

    /// <summary>Two for sitting down, the orders, and a full tip.</summary>
    private static int CoinsOf(Party party)
    {
        var bill = 2 + party.orders.Sum(static order => order.values.Sum());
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
        var isTaken = Ask(done => Calls.FinishCurrentLevel(Contexts.sharedInstance.game, done));
        level.Destroy();
        return isTaken;
    }

    /// <summary>Runs frames until there is an answer, or the player reads that none will come.</summary>
    private bool Ask(Action<Action<bool>> ask)
    {
        bool? answer = null;
        ask(isDone => answer = isDone);
        Until(() => answer is not null || HttpUtils.IsErrorDisplayed, what: "an answer");
        return answer ?? false;
    }
}
