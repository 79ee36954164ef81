/*
 * Drives the game by taps, waits and jumps in time, and compares what the player owns or sees
 * before and after. Each test takes a saved player through Options before it first uses Run, then
 * plays on from the town. The helpers do the common groundwork: PickGift chooses a delivery,
 * WinShifts earns treats on the board, BeginJar starts the jar. Run.Restart begins the game again
 * after the given number of seconds, so a test can meet what an earlier day has left behind.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>
/// Tests recurring gifts: the weekly delivery, the tasting board, the morning basket and the oyster jar.
/// </summary>
public sealed class GiftTests : PlayTest
{
    /// <summary>
    /// Seconds in a day, as Run.Restart counts in seconds: 6 * Day is 518,400.
    /// </summary>
    private const double Day = 24 * 60 * 60;
    /// <summary>
    /// Currency id of the pearls. The basket test passes the same id as a bare 2, and 1 for coins.
    /// </summary>
    private const int Pearl = 2;

    [Fact]
    public void The_van_comes_by_itself_and_brings_on_the_seventh_day_what_was_picked()
    {
        PickGift();

        // The day of the pick counts as the first, so six days later is the seventh. The next test
        // uses eight days and comes too late.
        Run.Restart(6 * Day);
        Run.StartInTown();
        AwaitNews(ScenePaths.kDailyLoginRewardsModal.name!);
        Run.Await("Collect these", 30);
        Run.Wait(2);
        Picture("delivery-slip");
        var pearls = Player.GetCurrencyBalance(Pearl);
        Run.Tap("All of them");
        // Escape follows the tap at once, and the rewards must come up all the same.
        Run.Press(Key.Escape);
        Run.AwaitScene("RewardsModal", 30);
        Run.Wait(1);
        Picture("delivery-gifts");
        // The balance was read with the slip already open, so the difference of ten pearls belongs
        // to the tap alone.
        Assert.Equal(pearls - 10, Player.GetCurrencyBalance(Pearl));
    }

    [Fact]
    public void Who_comes_after_the_van_can_call_it_back_for_a_pearl()
    {
        PickGift();

        Run.Restart(8 * Day);
        Run.StartInTown();
        AwaitNews(ScenePaths.kDailyLoginRewardsModal.name!);
        Run.Await("Yes, please", 30);
        Run.Wait(2);
        Picture("delivery-late");
        var pearls = Player.GetCurrencyBalance(Pearl);
        Run.Tap("Yes, please");
        Run.AwaitScene("RewardsModal", 30);

        // Calling the van back costs one pearl. The upper bound leaves room for up to three pearls
        // coming in: from 20, a balance of 19 to 22 passes.
        Assert.InRange(Player.GetCurrencyBalance(Pearl), pearls - 1, pearls + 2);
    }

    [Fact]
    public void Two_wins_fill_the_board_and_the_basket_stays_through_shifts_and_restarts()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.Wait(1);
        Run.TapInColumn("HudBasketButton");
        Run.AwaitScene("DailyDripBellmoorModal");
        Run.Settle();
        // The purchase is refused first and confirmed afterwards. The balance must be the same
        // after the refusal, so asking for confirmation may not take the coins yet.
        var before = Player.GetCurrencyBalance(1);
        Run.Tap("DailyDripBellmoorModal/Buy");
        Run.Tap("GenericConfirmation/No");
        Run.AwaitScene("DailyDripBellmoorModal");
        Run.Settle();
        Assert.Equal(before, Player.GetCurrencyBalance(1));
        Run.Tap("DailyDripBellmoorModal/Buy");
        Run.Tap("GenericConfirmation/Yes");
        Run.Await("Days/Take", 30);
        Assert.Equal(6, Runtime.Scenes.FindAll<DailyDripSlot>().Count(static day => day.m_UncollectedContainer!.IsActiveInTree));
        Run.Tap("Days/Take");
        Run.Wait(1);
        Picture("basket-dance");
        Run.Tap("RewardsModal/Collect");
        Run.Wait(3);
        Picture("basket-tomorrow");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");

        // Six wins go past the second treat at five and stop short of the third at nine, so two
        // treats are ready and the bar stands between marks.
        WinShifts(6);
        Run.Wait(1);
        var badge = Runtime.Scenes.FindAll<RightHud_BriskoDelightButton>().Single().m_UnclaimedRewardsObject;
        // The scale is compared too, because an active badge that is still shrunk would not be
        // seen at its proper size.
        Assert.Equal((true, 1), (badge.IsActive, badge.Transform.LocalScale.X));
        Run.TapInColumn("HudBoardButton");
        Run.AwaitScene("BriskoDelightScreen");
        Run.Wait(2);
        Picture("board-ready");
        // The second treat is for five wins, the third for nine.
        var bar = Runtime.Scenes.FindAll<BriskoDelightScreen>().Single().m_BriskoDelightProgressBar;
        // The bar has five equal parts, whatever number of wins each takes. Two parts are full,
        // and the sixth win is one of the four between five and nine: 2 + 1/4 = 2.25 parts of 5,
        // or 0.45 of the width.
        Assert.Equal(2.25f / 5, bar.m_BarMask!.Rect.Width / bar.m_Fill!.Rect.Width, 0.01f);
        var coins = Player.GetCurrencyBalance(1);
        // One click for both treats.
        Run.Tap("BriskoDelightScreen/Collect all");
        Run.AwaitScene("RewardsModal", 30);
        Assert.Equal(coins + 200, Player.GetCurrencyBalance(1));
        Run.Wait(1);
        Picture("board-taken");
        Run.Tap("RewardsModal/Collect");
        Run.AwaitScene("BriskoDelightScreen");
        Run.Settle();

        // One day later the basket has its second day ready. The button must say so before the
        // basket is opened, and stop saying so once the day is taken.
        Run.Restart(Day);
        Run.StartInTown();
        Run.Wait(1);
        Run.ScrollColumnTo("HudBasketButton");
        Picture("basket-waits");
        Assert.True(Run.Sees("HudBasketButton/Waits"));
        Run.TapInColumn("HudBasketButton");
        Run.AwaitScene("DailyDripBellmoorModal");
        Run.Settle();
        var pearls = Player.GetCurrencyBalance(2);
        Run.Tap("Days/Take", 30);
        // Waits for the balance instead of comparing it at once, since the pearls may be booked
        // some time after the tap.
        Run.Until(() => Player.GetCurrencyBalance(2) == pearls + 3, 30, "the pearls of the second day");
        Run.Tap("RewardsModal/Collect");
        Run.Wait(3);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.ScrollColumnTo("HudBasketButton");
        Assert.False(Run.Sees("HudBasketButton/Waits"));
    }

    [Fact]
    public void What_is_left_on_the_board_after_its_end_is_offered_once()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        WinShifts(2);
        // Fifteen days later the board has ended with its treat still uncollected. Start and a tap
        // on Play stand in for StartInTown here, because the offer is expected straight after
        // Play.
        Run.Restart(15 * Day);
        Run.Start();
        Run.Tap("Play");
        Run.AwaitScene("CollectAllRewardScreen", 30);
        // The board's button in town may announce it too.
        BriskoDelightManager.Instance.ShowCollectAllRewardModal();
        Run.Settle();
        Picture("board-left");
        var coins = Player.GetCurrencyBalance(1);
        Run.Tap("CollectAllRewardScreen/Collect all");
        Run.AwaitScene("RewardsModal", 30);
        Assert.Equal(coins + 200, Player.GetCurrencyBalance(1));

        Run.Tap("RewardsModal/Collect");
        Run.AwaitScene("Map", 30);
        // Two announcements were made, one by the game and one by the direct call above. The wait
        // gives a second offer time to open, and then the town would no longer be on top.
        Run.Wait(3);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void The_board_does_not_open_by_itself_when_nothing_on_it_is_new()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        WinShifts(2);
        // Takes the treat at index 0, the one that two wins reach, without opening the board. The
        // answer comes through the callback, so the test waits for it; a refusal leaves the flag
        // false and the wait runs out.
        var isCollected = false;
        BriskoDelightManager.Instance.CollectBriskoDelightReward(0, (_, succeeded) => isCollected = succeeded);
        Run.Until(() => isCollected, 10);

        // Begins a chapter, which opens a new board.
        Run.EnterLevel(new LevelPath(3, 1, 1));
        Run.EndShift(stars: 3);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        // The jar test ends the same level without these two wins and finds the board open. The
        // wait gives it time to open here as well, if it were going to.
        Run.Wait(3);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void Energy_is_counted_when_it_arrives_at_its_counter()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        var before = Shown();
        ItemQuantity[] gift = [new(AwardableItemType.Energy, (int)EnergyType.Standard, 15)];
        // The energy is booked before the modal shows it, so the player already owns 15 more while
        // the counter must still read the old number. It may rise only by the time the town is
        // back, and the test taps nothing to get there.
        PlayerDataUtils.CollectRewardItems(gift);
        SceneUtils.DisplayRewardsModal(gift);
        Run.AwaitScene("RewardsModal");
        Assert.Equal(before, Shown());
        Run.AwaitScene("Map");
        Assert.Equal(before + 15, Shown());

        // Reads the count on display, not the player's balance. Without a reading, Value throws
        // and the test fails.
        static int Shown() => EnergyReading.Take(EnergyType.Standard)!.Value.Count;
    }

    [Fact]
    public void Stars_throw_their_pearls_into_the_jar()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        // The jar has to be begun before the shift, or the stars of that shift would have nowhere
        // to throw their pearls.
        BeginJar();

        Run.EnterLevel(new LevelPath(3, 1, 1));
        Run.EndShift(stars: 3);
        Run.AwaitScene("LevelOutro");
        // The two waits catch the jar while it fills and when it is full. GoThroughOutro comes
        // only after both, since it leaves the scene.
        Run.Wait(2.4);
        Picture("outro-jar");
        Run.Wait(3);
        Picture("outro-jar-full");
        Run.GoThroughOutro();
        // A new chapter has begun, so the tasting board opens by itself.
        Run.AwaitScene("BriskoDelightScreen");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.ScrollColumnTo("HudJarButton");
        // The button may hold several labels, so their texts are joined before the search for the
        // 8 pearls that three stars bring.
        var texts = Run.FindAll("HudJarButton/Label").Select(static label => label.GetComponent<Label>()!.Text);
        Assert.Contains("8", string.Join(", ", texts));
    }

    /// <summary>The end of a conversation replaces the player's whole record.</summary>
    [Fact]
    public void The_jar_still_holds_its_pearls_after_a_talk_in_town()
    {
        const int secondChapterOfPizzeria = 17;
        Options = Options with { Player = "2-2-10" };
        Run.StartInTown();
        BeginJar();
        Run.EnterLevel(new LevelPath(2, 2, 10));
        Run.EndShift(stars: 3);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        var quest = QuestManager.Instance.GetQuestById(secondChapterOfPizzeria);
        // Asserted because without a talk the record would not be replaced, and the check of the
        // jar would prove nothing.
        Assert.True(QuestIntroOutroController.Instance.TryStartOrFinishQuest(quest, null));
        // The quest counts as completed only at the end of the talk, so the jar is opened after
        // the record has been replaced.
        Run.Until(() => QuestManager.Instance.CompletedQuestIds.Contains(quest.id), 60, "the end of the talk");
        Run.AwaitScene("Map");

        Run.TapInColumn("HudJarButton");
        Run.AwaitScene("PackAndSaveModal");
        Run.Settle();

        Picture("jar-after-talk");
        Assert.Contains("<sprite name=\"gems\">8  ", Run.Texts());
    }

    /// <summary>
    /// Needs the town on top and a jar that is not begun yet, and ends in the town again.
    /// </summary>
    private void BeginJar()
    {
        Run.Wait(1);
        Run.TapInColumn("HudJarButton");
        Run.AwaitScene("PackAndSaveModal");
        Run.Settle();
        Run.Tap("PackAndSaveModal/Begin");
        Run.AwaitScene("Map");
    }

    /// <summary>
    /// Wins the given number of shifts with one star each, by turns on levels 1-1-1 and 1-1-2: six
    /// shifts play each level three times. Starts and ends in the town.
    /// </summary>
    private void WinShifts(int count)
    {
        for (var shift = 0; shift < count; shift++)
        {
            Run.EnterLevel(new LevelPath(1, 1, 1 + shift % 2));
            Run.EndShift(stars: 1);
            Run.GoThroughOutro();
            Run.AwaitScene("Map");
        }
    }

    /// <summary>
    /// Chooses the second gift for the tests of the delivery. It sets Options itself, so it has to
    /// come before anything else that uses Run.
    /// </summary>
    private void PickGift()
    {
        Options = Options with { Player = "pizzeria", HasNews = true };
        Run.StartInTown();
        AwaitNews(ScenePaths.kDailyLoginRewardsModal.name!);
        Run.Tap("DailyLoginRewards/Confirm", 30);
        Run.Wait(5);
        Picture("delivery-boxes");
        Run.Tap("Gift 2");
        Run.Await("DailyLoginRewards/Confirm", 30);
        Run.Wait(0.5);
        Picture("delivery-picked");
        Run.Tap("DailyLoginRewards/Confirm");
        // Callers restart the game right afterwards, so the pick has to be over and its scene gone
        // before this returns.
        Run.Until(() => Run.TopScene != ScenePaths.kDailyLoginRewardsModal.name, 30, "the end of the delivery");
    }
}
