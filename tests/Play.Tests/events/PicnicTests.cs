/*
 * Follows the picnic's quests from their introduction to their rewards: progress, skipping for
 * pearls, banners and payment. The first test goes through the windows as a player would, while
 * the others start the quest with BeginPicnic and push it on with CheatAdvanceQuest.
 * FinishFirstPart needs a quest that has already started and leaves the game in town, where the
 * next part begins by itself.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests a chain of quests besides the story.</summary>
public sealed class PicnicTests : PlayTest
{
    private const int WinShifts = 901;

    [Fact]
    public void Mabels_picnic_tells_of_each_shift_and_can_be_skipped_for_pearls()
    {
        Options = Options with { Player = "1-3-6", HasNews = true, HasStory = true };
        Run.StartInTown();
        AwaitNews("LTQuestIntroModal");
        Run.Settle();
        Run.Tap("LTQuestIntroModal/Play");
        // The tap on Play only asks for the quest. The shift below would not count towards it
        // before its state is Started.
        Run.Until(
            () => QuestManager.Instance.GetQuestById(WinShifts).State == QuestState.Started, 60, "the start of the picnic");

        Run.EnterLevel(new LevelPath(1, 1, 1));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("LevelIntro", 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.Until(() => Run.Texts().Contains("1/5"), 60, "news of the picnic");
        Run.Wait(2);
        Picture("picnic-news");

        CloseTasks();
        Run.Tap("Quests");
        Run.Tap("ProgressModal/Events");
        Run.Settle();
        Picture("picnic-events");
        // Both balances are taken before the skip, which costs 5 pearls and pays the quest's 500
        // coins: 20 pearls and 1,000 coins become 15 and 1,500.
        var (pearls, coins) = (Player.GetCurrencyBalance(2), Player.GetCurrencyBalance(1));
        Run.Tap("LTQuestSlot/Skip");
        Run.AwaitScene("QuestSkipModal");
        Run.Wait(1);
        Picture("picnic-skip");
        Run.Tap("QuestSkipModal/Finish");
        Run.AwaitScene("TaskCompleteModal", 60);
        Run.Wait(1);
        Picture("picnic-done");
        Assert.Equal((pearls - 5, coins + 500), (Player.GetCurrencyBalance(2), Player.GetCurrencyBalance(1)));
        Assert.Contains(WinShifts, QuestManager.Instance.CompletedQuestIds);
    }

    [Fact]
    public void A_finished_part_of_the_picnic_is_announced_by_its_window_alone()
    {
        Options = Options with { Player = "2-2-7", IsDeveloper = true, HasStory = true };
        BeginPicnic();
        var hasBanner = false;
        // Watches each step, as a banner could come and go within the waits of FinishFirstPart. It
        // is attached after BeginPicnic, so a banner for the start of the quest does not count.
        Run.Stepped += () => hasBanner |= Run.Sees("Progress Toaster Canvas/Banner");

        FinishFirstPart();

        Assert.False(hasBanner);
    }

    [Fact]
    public void A_part_of_the_picnic_that_begins_by_itself_is_announced_as_new()
    {
        const int serveCoffees = 902;
        Options = Options with { Player = "2-2-7", IsDeveloper = true, HasStory = true };
        BeginPicnic();
        FinishFirstPart();

        Assert.Equal("New quest", Advance("12/40"));
        Run.Wait(5);
        Assert.Equal("Well on your way!", Advance("24/40"));

        // Adds 12 coffees, waits until the new count is on screen and returns the banner's title.
        // Two calls lead from 0 to 12/40 and 24/40; the first must announce the quest as new, the
        // second must praise progress.
        string Advance(string progress)
        {
            QuestManager.Instance.CheatAdvanceQuest(serveCoffees, 12);
            Run.Until(() => Run.Texts().Contains(progress), 30, "news of the picnic");
            Run.Wait(1.5);
            Picture("picnic-coffees");
            return Runtime.Scenes.Find<ProgressToaster>()!.m_GenericToaster_Title.Text;
        }
    }

    /// <summary>Opens the list of quests while Nell still cheers in town. The game may also end then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_picnic_owes_is_paid_once_to_whoever_looks_for_it_in_the_list(bool isInterrupted)
    {
        Options = Options with { Player = "all", IsDeveloper = true, HasStory = true };
        BeginPicnic();
        QuestManager.Instance.CheatAdvanceQuest(WinShifts, 100);
        Run.Until(() => MapSceneManager.Instance.IsCutsceneInProgress, 60, "the cheer");
        // Taken during the cheer, before the reward is paid. Both branches must end with exactly
        // 500 more, whether the window in the list or the next start of the game pays it.
        var coins = Player.GetCurrencyBalance(1);
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
        if (isInterrupted)
        {
            Run.Restart();
            Run.StartInTown();
            Run.Until(() => QuestManager.Instance.CompletedQuestIds.Contains(WinShifts), 60, "the reward");
        }
        else
        {
            Run.AwaitScene("TaskCompleteModal", 15);
            Run.Wait(2);
            Run.Press(Key.Escape);
            Run.AwaitScene("ProgressModal", 30);
        }
        // Leaves time for a second payment, which would make the sum 1,000 instead of 500.
        Run.Wait(5);

        Assert.Equal(coins + 500, Player.GetCurrencyBalance(1));
    }

    /// <summary>
    /// Starts the quest by its id, without its introduction. The town's news is renewed and the
    /// story refused first, so that neither is left to open over the picnic.
    /// </summary>
    private void BeginPicnic()
    {
        Run.StartInTown();
        MapContentQueue.News.Renew();
        MapContentQueue.News.RefuseStory();
        QuestManager.Instance.StartQuest(WinShifts);
        Run.Until(
            () => QuestManager.Instance.GetQuestById(WinShifts).State == QuestState.Started, what: "the picnic");
    }

    /// <summary>Also closes its window, and waits for what follows in town.</summary>
    private void FinishFirstPart()
    {
        // The first part asks for 5 wins, so 100 finishes it at one stroke.
        QuestManager.Instance.CheatAdvanceQuest(WinShifts, 100);
        Run.AwaitScene("TaskCompleteModal", 60);
        Run.Wait(2);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map", 30);
        Run.Wait(3);
    }
}
