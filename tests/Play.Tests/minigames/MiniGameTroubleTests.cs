/*
 * Puts a minigame through plays that go wrong and checks which wins, coins and paid plays remain.
 * The first test leaves a play and claims a win too early through the running game. The second
 * reports results straight to the server with Start and Win, then loses an answer, crashes and
 * restarts to see what was kept. Game is used only after Find(Lights), which follows each
 * StartInTown.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>
/// Tests interrupted and invalid plays: leaving, cheating, a lost connection, a crash, and too few coins.
/// </summary>
public sealed class MiniGameTroubleTests : MiniGameTest
{
    /// <summary>
    /// Coin is the id of the currency that Coins reads. Three accepted wins add Prize and a bought
    /// play takes Price, so the second test expects 200 and later 150 more than it began with.
    /// </summary>
    private const int Lights = 6, Coin = 1, Price = 50, Prize = 200;

    private static int Coins => Player.GetCurrencyBalance(Coin);

    [Fact]
    public void A_play_that_is_left_or_won_too_early_counts_nothing()
    {
        Run.StartInTown();
        Find(Lights);
        MiniGameplayManager.LoadMinigame(Game, null);
        AwaitPlay();
        // The win is claimed as soon as the play has begun, so the outro must call it lost despite
        // the score of 999.
        MiniGameplayManager.Instance!.WonGame(999);
        Run.AwaitScene("MiniGameOutro");
        Assert.Contains("Not this time!", Run.Texts());

        Run.Tap("MiniGameOutro/Retry");
        Run.AwaitScene("MiniGameplay6", 30);
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        Run.Wait(6);
        // The open question has to halt the play, and No has to let it go on.
        Assert.False(MiniGameplayManager.IsPlaying);
        Run.Tap("GenericConfirmation/No");
        AwaitPlay();

        Run.Press(Key.Escape);
        Run.Tap("GenericConfirmation/Yes");
        Run.AwaitScene("ProgressModal", 30);
        // Neither the early win nor the abandoned retry may count.
        Assert.Equal(0, Wins);
    }

    [Fact]
    public void Wins_prizes_and_paid_plays_survive_a_bad_line_and_a_crash_and_without_coins_nothing_begins()
    {
        Run.StartInTown();
        Find(Lights);
        var coins = Coins;
        Assert.True(Win() && Win());
        BadLine.LoseNextAnswer<MinigameCompleteRequest>();
        // Win returns false because the answer is lost on its way. Retry sends the report again,
        // and the total must be 3: a 4 would mean that one play was counted twice.
        Assert.False(Win());
        Run.Tap("Retry");
        Run.Until(() => Wins > 2);
        Assert.Equal(3, Wins);

        // The prize arrives with the town, and its window closes by itself.
        Run.Crash();
        Run.Start();
        Run.Tap("Play");
        Run.Tap("Collect", 30);
        Run.AwaitScene("Map");
        Assert.Equal(coins + Prize, Coins);

        // After the three plays above, a further start is refused until the purchase below unlocks
        // one.
        Assert.False(Start());
        TakeErrors();
        Run.Restart();
        Run.StartInTown();
        Find(Lights);
        Assert.True(Run.Ask(done => MiniGamesUtil.PurchaseMinigameplayRequest(
            Game.instanceId, (_, _, isUnlocked, _) => done(isUnlocked))));
        Run.Restart();
        Run.StartInTown();
        Find(Lights);
        // The price was taken once, and the play bought before the restart can still be begun.
        Assert.Equal(coins + Prize - Price, Coins);
        MiniGameplayManager.LoadMinigame(Game, null);
        AwaitPlay();
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        Assert.Contains(Run.Texts(), static text => text.Contains($"{Price} back", StringComparison.Ordinal));
        Picture("minigame-leaving-paid");
        Run.Tap("GenericConfirmation/Yes");
        Run.AwaitScene("ProgressModal", 30);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");

        // Spends the whole balance, whatever it is by now, so that Buy leads to the store for
        // missing coins and unlocks nothing.
        Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, Coin, Coins)]);
        Run.TapInDock("Games/icon-minigames");
        Run.AwaitScene("ProgressModal");
        Run.Wait(1);
        Run.Tap(FindOnCard("Buy"));
        Run.AwaitScene("InsufficientCurrencyStore");
        Assert.True(CollectionUtils.DoesCollectionDataExist());
        Run.Press(Key.Escape);
        Run.AwaitScene("ProgressModal");
        Assert.False(MiniGamesUtil.IsPlayUnlockedForMiniGame(Game.instanceId));
    }

    private bool Start() => Run.Ask(done =>
        MiniGamesUtil.MinigameStartRequest(Game.instanceId, (_, _, isPlayUsed) => done(isPlayUsed)));

    /// <summary>Reports a win without playing.</summary>
    /// <returns>Whether the server has accepted it.</returns>
    private bool Win()
    {
        const int length = 45, score = 55;
        Assert.True(Start());
        // Lets 45 seconds pass between start and report, unlike the refused win of the first test,
        // which comes at once.
        Run.Skip(length);
        return Run.Ask(done => MiniGamesUtil.MinigameCompleteRequest(
            Game.instanceId, new Score(score, Game.instanceId), won: true, (_, _, isWin) => done(isWin)));
    }
}
