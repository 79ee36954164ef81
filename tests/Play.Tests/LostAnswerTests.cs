/*
 * Loses the server's answer to one chosen request and compares snapshots of the player's state
 * from before, after giving up, and after a restart or a second try. The table s_Calls says, for
 * each kind of request, which saved player to load and how to reach the point where it is sent.
 * LoseAnswerTo loads that player, takes the first snapshot and makes the call; Describe turns the
 * state into lines that can be compared. One further test stops the server as well, to see the
 * game catch up later.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests that the game agrees with the server after the player has given up waiting for an answer.</summary>
public sealed class LostAnswerTests : PlayTest
{
    private const int Crate = 3201, Fish = 3001, Wheel = 6;

    /// <summary>
    /// Each key names a test case. An action first brings the game to the right screen, and arms
    /// the loss only as the last step before the tap or request that sends it, so that an earlier
    /// request of the same type can't use it up. The type argument must match the request the last
    /// step sends.
    /// </summary>
    private static readonly Dictionary<string, Call> s_Calls = new()
    {
        ["upgrade"] = new("1-1-4", static run =>
        {
            run.Tap("PlayButton/Play");
            run.Tap("To the store");
            run.AwaitScene("VenueStore");
            run.Settle();
            run.Tap("supply_101_store_button");
            BadLine.LoseNextAnswer<VenueUpgradeRequest>();
            run.Tap("Buy");
        }),
        ["quest"] = new("1-1-4", static run =>
        {
            run.Tap("Quests");
            run.Tap("quest_104_Large Action Button");
            run.AwaitScene("SpendStarsModal");
            run.Settle();
            BadLine.LoseNextAnswer<QuestSpendRequest>();
            run.Tap("Panel/3");
        }),
        ["place"] = new("1-1-2", static run =>
        {
            run.Tap("Marker diner_terrace");
            run.AwaitScene("MapGroupSelect");
            run.Tap("coral_mapgroupselect_button");
            BadLine.LoseNextAnswer<MapUpdateRequest>();
            run.Tap("Confirm");
        }),
        ["bottle"] = new("1-1-6", static run =>
        {
            run.Await("Bottle");
            BadLine.LoseNextAnswer<MapSpawnObjectCollectRequest>();
            run.Tap("Bottle");
        }),
        ["letter"] = new("1-1-2", static run =>
        {
            run.Tap("Mailbox");
            run.AwaitScene("InboxModal");
            run.Settle();
            BadLine.LoseNextAnswer<InboxCollectRequest>();
            run.Tap("InboxModal/Collect");
        }),
        ["basket"] = new("pizzeria", static run =>
        {
            run.Wait(1);
            run.TapInColumn("HudBasketButton");
            run.AwaitScene("DailyDripBellmoorModal");
            run.Settle();
            BadLine.LoseNextAnswer<StorePurchasePackageRequest>();
            run.Tap("DailyDripBellmoorModal/Buy");
            run.Tap("GenericConfirmation/Yes");
        }),
        ["chest"] = new("diner", static run =>
        {
            // No screen is involved here: the request goes straight to the controller, and it is
            // of the same type as the one the basket sends.
            BadLine.LoseNextAnswer<StorePurchasePackageRequest>();
            StoreHttpController.Instance.IssueStorePurchasePackageRequest("gacha", Crate, 0, null);
        }),
        ["fish"] = new("diner", static run =>
        {
            // The roll needs the collection data, which may not have arrived yet when the town
            // opens.
            run.Until(CollectionUtils.DoesCollectionDataExist);
            BadLine.LoseNextAnswer<CollectionsRollRequest>();
            CollectionsHttpController.Instance.IssueCollectionsRollRequest(Fish, null);
        }),
        ["goal"] = new("1-2-3", static run =>
        {
            Stop.Find("ProgressModal.Goals")!.Open(run, Stop.Find("Map"));
            run.Settle();
            run.Tap("DailyGoalsSlot/icon-swap");
            run.AwaitScene("DailyGoalSwapModal");
            run.Settle();
            BadLine.LoseNextAnswer<DailyGoalsSwapRequest>();
            run.Tap("DailyGoalSwapModal/Swap");
        }),
        ["delivery"] = new("pizzeria", static run =>
        {
            var gifts = new List<WeeklyDeliveryManager.DeliveryReward>();
            WeeklyDeliveryManager.Instance.GetAvailableRewards(gifts);
            BadLine.LoseNextAnswer<ClaimRewardRequest>();
            WeeklyDeliveryManager.Instance.ClaimReward(gifts[0]);
        }),
        ["wheel"] = new("pizzeria", static run =>
        {
            // The wheel's winning slot is read from its data below, so the wheel must be known
            // first.
            run.Until(static () => GGWUtils.GetGGWheelOfId(Wheel) is not null);
            BadLine.LoseNextAnswer<GiveGGWAwardRequest>();
            GGWManager.Instance.GiveAwardRequest(
                Wheel, GGWUtils.GetGGWheelOfId(Wheel)!.winnerSlotNum, static (_, _, _, _) => { });
        }),
        ["mini-game"] = new("2-1-4", static run =>
        {
            run.Until(static () => MiniGamesUtil.AllMiniGamesList.Count > 0);
            var game = MiniGamesUtil.AllMiniGamesList[0].instanceId;
            // A win can only be reported for a game that was started, so the start must succeed
            // with its answer intact; only the answer to the completion is lost.
            Assert.True(run.Ask(done => MiniGamesUtil.MinigameStartRequest(game, (_, _, isUsed) => done(isUsed))));
            run.Skip(120);
            BadLine.LoseNextAnswer<MinigameCompleteRequest>();
            MiniGamesUtil.MinigameCompleteRequest(game, new Score(999, game), won: true, null);
        }),
        // The server takes the start back, as the shift has not begun.
        ["shift"] = new("1-1-4", static run =>
        {
            run.Tap("PlayButton/Play");
            run.AwaitScene("LevelIntro");
            BadLine.LoseNextAnswer<LevelStartRequest>();
            run.Tap("LevelIntro/Play");
        }, HasEffect: false),
    };

    /// <summary>
    /// Built from the keys, so a new entry in the table is tested without further changes.
    /// </summary>
    public static TheoryData<string> Calls => [.. s_Calls.Keys];

    [Theory]
    [MemberData(nameof(Calls))]
    public void Whoever_gives_up_waiting_soon_sees_what_the_server_has_done(string name)
    {
        // This snapshot is from before the call. The next one is taken once the player has tapped
        // Later and the game has settled, without a restart in between.
        var before = LoseAnswerTo(name);
        Run.Tap("ConnectionErrorDialog/Later", 60);
        Run.Wait(3);
        Run.Settle();
        Picture($"lost-{name}");
        var seen = Describe();
        // The snapshots must differ exactly when the call is marked as having an effect. After
        // "upgrade" a supply level has changed, so they differ; after "shift" they must be equal.
        Assert.Equal(s_Calls[name].HasEffect, !before.SequenceEqual(seen));

        Run.Restart();
        Run.StartInTown();
        Run.Wait(3);
        Run.Settle();
        // The restarted game has to build its state anew, so equality shows that the earlier game
        // had already learned the result without restarting.
        Assert.Equal(Describe(), seen);
        TakeErrors();
    }

    [Theory]
    [InlineData("letter", "InboxModal/Collect")]
    [InlineData("basket", "DailyDripBellmoorModal/Buy")]
    public void Whoever_tries_again_gets_and_pays_everything_once(string name, string button)
    {
        LoseAnswerTo(name);
        Run.Tap("ConnectionErrorDialog/Later", 60);
        Run.Wait(3);
        // The first attempt has taken effect by now, although its answer was lost. The snapshot
        // therefore already holds the goods and the payment, and the second tap must not change a
        // line of it.
        var seen = Describe();

        Run.Tap(button);
        // The offer has to disappear by itself after the second tap, which shows that the game
        // accepts it as done.
        Run.Until(() => !Run.Sees(button), what: "the end of the offer");
        Run.Wait(1);
        Assert.Equal(seen, Describe());
        Assert.False(HttpUtils.IsErrorDisplayed);
        TakeErrors();
    }

    [Fact]
    public void The_game_catches_up_when_the_server_is_back()
    {
        LoseAnswerTo("upgrade");
        // The order matters: the server stops while the dialog is still open, so that the game
        // finds nobody to ask once Later is tapped.
        Run.Await("ConnectionErrorDialog/Later", 60);
        Run.StopServer();
        Run.Tap("ConnectionErrorDialog/Later");
        Run.Wait(15);
        Assert.False(HttpUtils.IsErrorDisplayed);
        // The server has made the upgrade, but the game can't know it yet and still shows level 1,
        // with no error on the screen for 15 seconds.
        Assert.Equal(1, Player.GetSupplyLevel(101));
        var coins = Player.GetCurrencyBalance(1);
        // The cost stored at index 2 is what the step from level 1 to level 2 takes, and the
        // balance must fall by just that once the server is back.
        var price = StaticConfigController.Instance.GetSupplyById(101)!.levels[2].cost.Single().quantity;

        Run.StartServer();
        Run.Until(static () => Player.GetSupplyLevel(101) == 2, 15);
        Assert.Equal(coins - price, Player.GetCurrencyBalance(1));
        TakeErrors();
    }

    /// <returns>What the game knew before.</returns>
    private string[] LoseAnswerTo(string name)
    {
        // The player is chosen before the game starts, and the snapshot is taken before the call,
        // or it would already contain the effect.
        Options = Options with { Player = s_Calls[name].Player };
        Run.StartInTown();
        Run.Wait(1);
        var before = Describe();
        s_Calls[name].Make(Run);
        return before;
    }

    /// <summary>Lists what the game knows about the player.</summary>
    private static string[] Describe()
    {
        // Lists are sorted, since the snapshots are compared line by line and a mere change of
        // order must not count as a difference. What is missing here goes unnoticed: a new call in
        // the table needs a line that shows its effect, or its test fails for want of a
        // difference.
        var player = Player.Player!;
        return
        [
            $"energy {Player.GetEnergyAmount(EnergyType.Standard, updatePredictedBalance: true)}",
            .. player.Inventory.Select(static item => $"{item.type} {item.refId}: {item.quantity}").Order(),
            .. player.VenueProgressMap.Values.SelectMany(static venue => venue.supplies.Values.Concat(venue.stations.Values))
                .Select(static upgrade => $"upgrade {upgrade.id}: {upgrade.level}").Order(),
            .. player.MapItemGroupStates.Values.Select(static place =>
                $"place {place.groupId}: {place.equippedMapItemId} of {string.Join(' ', place.ownedMapItemIds.Order())}").Order(),
            .. player.Mementos.Select(static memento => $"memento {memento.id}: {memento.progress}").Order(),
            .. player.ClosetState!.itemIds.Select(static id => $"clothes {id}").Order(),
            .. QuestManager.Instance.Quests.Select(static quest =>
                $"quest {quest.id}: {quest.status?.state} {quest.status?.currentProgress}").Order(),
            .. InboxManager.Instance.Messages!.Select(static letter => $"letter {letter.id}").Order(),
            .. CollectionUtils.GetCollectionById(Fish).ownedItemIds.Select(static id => $"from the fish {id}").Order(),
            $"goal {DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)?.GetCurrentGoal()?.type}",
            $"gifts {WeeklyDeliveryManager.Instance.GetNextShuffledRewardIndex()}",
            $"spins {GGWUtils.GetGGWWheelSpinsForId(Wheel)}",
            .. MiniGamesUtil.AllMiniGamesList.Select(static game =>
                $"game {game.instanceId}: {MiniGamesUtil.GetWinsForMiniGame(game.instanceId)}").Order(),
        ];
    }

    /// <param name="Make">Makes a call whose answer is lost.</param>
    private sealed record Call(string Player, Action<GameRun> Make, bool HasEffect = true);
}
