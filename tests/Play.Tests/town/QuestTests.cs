/*
 * Plays the story in town and checks that quests are paid for, shown and rewarded once and in the
 * right order. A quest here goes from Started to finishable, when its task is done, and to
 * finished, when its id is among the completed ones; scenes and reward windows lie between the
 * last two. The tests look at what may come in between, such as an open window, a tap, a restart
 * or a lost answer. CheerForSideQuest builds on StartWithoutStory and CompleteSideQuest to reach
 * the moment in which Nell cheers. Tests that complete quests by cheat set IsDeveloper before the
 * town starts.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the story in town.</summary>
public sealed class QuestTests : PlayTest
{
    private const int Terrace = 102;

    /// <summary>
    /// xUnit makes a new object for each test, so every test begins with the story switched on. A
    /// test that changes Options by "with" keeps that unless it sets HasStory itself.
    /// </summary>
    public QuestTests() => Options = Options with { HasStory = true };

    /// <summary>
    /// Read anew at each use. To compare before and after, a test must first copy the value into a
    /// local variable.
    /// </summary>
    private static int Stars => Player.GetCurrencyBalance(7);

    private static int Coins => Player.GetCurrencyBalance(1);

    /// <summary>
    /// A quest that is merely finishable is not in this list yet, which is how the tests tell "task
    /// done" from "reward paid".
    /// </summary>
    private static bool HasFinished(int quest) => QuestManager.Instance.CompletedQuestIds.Contains(quest);

    [Fact]
    public void After_the_first_level_Odette_wants_to_sit_and_the_terrace_pays()
    {
        Run.StartInTown();
        Run.ReachLevel(2);
        AwaitTalk("Odette");
        Picture("quest-talk");
        Run.Tap("ConversationModal/Skip");

        Run.Tap("Quests", 60);
        Run.AwaitScene("ProgressModal");
        Run.Settle();
        Picture("quest-log");
        // Taken after the talk and before the purchase, so that only the price and the reward of
        // the terrace lie in between.
        var (stars, coins) = (Stars, Coins);
        Run.Tap($"quest_{Terrace}_Large Action Button");
        Run.Tap("coral_mapgroupselect_button");
        Run.Tap("Confirm");
        var camera = MapSceneManager.Instance.mapInput!;
        Run.Until(() => Run.TopScene == "Map", 10);
        Run.Wait(1.5);
        // The camera must still be more than 4 units from its usual place 1.5 seconds after the
        // window has closed. If it went home at once, the player would miss the new terrace.
        Assert.True(Vector3.Distance(camera.FirstViewPlace, camera.Transform.Position) > 4, "The camera leaves the terrace");
        Run.Until(() => HasFinished(Terrace), 60, "the end of the first task");

        Assert.False(Run.Sees("Admirer"), "Odette stands there twice");
        // The look costs one star and the finished quest pays 100 coins.
        Assert.Equal((stars - 1, coins + 100), (Stars, Coins));
        Run.Until(() => QuestManager.Instance.GetQuestById(103).IsValid, what: "the next task");
        Run.AwaitScene("RewardsModal", 20);
        Assert.True(MapSceneManager.Instance.GetGroupSelectors("diner_terrace")![0].GetWorldBounds(out var terrace));
        // Takes the lower corner of the terrace to the screen. It must lie above 550, as the
        // reward card fills the part below.
        Assert.True(Run.PlaceOf(new Vector3(terrace.Min, 0)).Y > 550, "The card covers the terrace");
        Run.Tap("RewardsModal/Collect", 20);
        Run.Until(MapCameraManager.Instance.IsCameraPanZoomInProgress, 5, "the way to the usual view");
        Run.Wait(0.6);
        // A click counts where the player has aimed, although the camera has moved on.
        var diner = Run.PlaceOf(Run.Await("Venue 1"));
        Run.Wait(0.2);
        Assert.True(MapCameraManager.Instance.IsCameraPanZoomInProgress());
        Run.Tap(diner);
        Run.AwaitScene("PooledChapterMenu");
    }

    /// <summary>Other news would come at the next return, but the whole town stands still for a scene.</summary>
    [Fact]
    public void The_story_goes_on_after_a_window_that_has_opened_by_itself()
    {
        Run.StartInTown();
        MapContentQueue.CountNews();
        Run.ReachLevel(2);
        AwaitTalk("Odette");
    }

    /// <summary>A scene of the story does so as soon as the server knows that the task is done.</summary>
    [Fact]
    public void Who_clears_the_town_while_a_place_gets_its_look_keeps_nothing_else_waiting()
    {
        Run.StartInTown();
        Run.ReachLevel(2);
        AwaitTalk("Odette");
        Run.Tap("ConversationModal/Skip");
        Run.Tap("Quests", 60);
        Run.AwaitScene("ProgressModal");
        Run.Settle();
        Run.Tap($"quest_{Terrace}_Large Action Button");
        Run.Tap("coral_mapgroupselect_button");
        Run.Tap("Confirm");
        // Called right after the choice is confirmed, without waiting for the scene, so that
        // clearing the town falls into the change of the look.
        DeepLinkHelper.NavigateToMapAndRemovePopups();

        Run.Until(() => HasFinished(Terrace), 60, "the end of the first task");
        // If the pause were never lifted, whatever waits in the queue would stay there.
        Run.Until(() => !MapContentQueue.Instance!.IsPaused, 30);
    }

    [Fact]
    public void Lamps_are_lit_for_stars_once_even_if_the_answer_is_lost()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Tap("quest_104_Large Action Button");
        Run.AwaitScene("SpendStarsModal");
        Run.Settle();
        Picture("quest-lamps");
        var stars = Stars;

        // Must be set before the tap that sends the request, since it concerns the next answer
        // only.
        BadLine.LoseNextAnswer<QuestSpendRequest>();
        Run.Tap("Panel/3");
        Run.Tap("Retry", 60);
        Run.Until(() => HasFinished(104), 90, "light");

        // The request goes out a second time after "Retry", but the price of three stars may be
        // taken only once.
        Assert.Equal(stars - 3, Stars);
        Assert.Equal("lit", MapSceneManager.Instance.GetGroupState("lamps"));
        // Lighting the lamps must leave other places as they are: the terrace keeps the look it
        // had been given.
        Assert.NotEqual("default", MapSceneManager.Instance.GetGroupState("diner_terrace"));
        TakeErrors();
    }

    [Fact]
    public void Who_skips_the_scene_after_a_task_sees_at_once_what_it_would_have_shown()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Tap("quest_104_Large Action Button");
        Run.Tap("Panel/3");
        // The scene cannot be skipped from its very first moment, so the test waits for that and
        // not just for its start.
        Run.Until(() => MapSceneManager.Instance.CanSkipCutscene, 60, "the scene");
        Run.Tap("Controls/Skip");
        Run.Until(() => !MapSceneManager.Instance.IsCutsceneInProgress, 2.5, "its end");

        // Checked without a wait, because the lamps must be lit as soon as the scene has ended,
        // even before the reward has come.
        Assert.Equal("lit", MapSceneManager.Instance.GetGroupState("lamps"));
        Run.Until(() => HasFinished(104), 10, "the reward");
        // Skipping must not leave the game's clock at another speed.
        Assert.Equal(1, Run.Host.Clock.TimeScale);
    }

    /// <summary>Half of the chapter is complete with it.</summary>
    [Fact]
    public void Whoever_gets_several_rewards_at_once_reads_what_each_is_for()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Tap("quest_106_Large Action Button");
        Run.Tap("cobble_mapgroupselect_button");
        // Read before "Confirm", as the rewards follow from there on.
        var coins = Coins;
        Run.Tap("Confirm");

        Run.AwaitScene("RewardsModal", 60);
        Run.Wait(0.5);
        Picture("quest-two-rewards");
        // Both reasons have to stand in one and the same text, not in two that happen to be
        // visible together.
        Assert.Contains(
            Run.Texts(), static text => text.Contains("Pave the square") && text.Contains("Story quest gift"));
        // The sum of both gifts, from the quest and from the chapter.
        Assert.Equal(coins + 200, Coins);
    }

    [Fact]
    public void Side_quests_done_in_the_same_shift_pay_in_one_window()
    {
        Options = Options with { Player = "2-2-7", IsDeveloper = true };
        Run.StartInTown();
        // Takes two running quests with the same reward. The ids are kept instead of the quests,
        // so that the state is looked up afresh later.
        int[] done = [.. QuestManager.Instance.Quests
            .Where(static quest => quest is { State: QuestState.Started, config.rewardId: 4023 })
            .Take(2).Select(static quest => quest.id)];
        Assert.Equal(2, done.Length);
        foreach (var id in done)
            QuestManager.Instance.CheatAdvanceQuest(id, 100);
        // Both must be finishable before the call below. If only one were, the window would list
        // just that one.
        Run.Until(() => Array.TrueForAll(done, static id => QuestManager.Instance.GetQuestById(id).IsFinishable));
        QuestIntroOutroController.Instance.TryFinishHighestPriorityQuest(0);
        Run.AwaitScene("RewardsModal", 60);
        Run.Wait(0.5);
        Picture("quest-side-rewards");
        // Splitting gives one piece more than there are marks: two checks make three pieces. So
        // exactly two quests are ticked in one text.
        Assert.Contains(Run.Texts(), static text => text.Split("\"check\"").Length == 3);
    }

    [Fact]
    public void A_side_quest_pays_together_with_the_story()
    {
        const int pond = 202, steam = 251;
        Options = Options with { Player = "1-2-4", IsDeveloper = true };
        Run.StartInTown();
        // Holds back the controller until both quests are ready. Otherwise the first to be done
        // would start its scene or pay alone.
        QuestIntroOutroController.Instance.StartsQuests = false;
        Run.Tap("Quests");
        Run.Tap($"quest_{pond}_Large Action Button");
        Run.Tap("ducks_mapgroupselect_button");
        Run.Tap("Confirm");
        QuestManager.Instance.CheatAdvanceQuest(steam, 100);
        Run.Until(() => Array.TrueForAll([pond, steam], static id => QuestManager.Instance.GetQuestById(id).IsFinishable), 60);
        // Only now may the controller go on, and it finds the story quest and the side quest
        // finishable together.
        QuestIntroOutroController.Instance.StartsQuests = true;
        Run.AwaitScene("RewardsModal", 60);
        Run.Wait(0.5);
        Picture("quest-story-and-side-reward");
        Assert.Contains(Run.Texts(), static text => text.Split("\"check\"").Length == 3);
    }

    /// <summary>The button of a locked chapter leads to what unlocks it.</summary>
    [Fact]
    public void The_log_of_a_new_player_leads_to_the_first_level_and_a_locked_chapter_to_the_log()
    {
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Settle();
        Picture("quest-first");
        // A new player sees a single quest, so there is no doubt where to begin.
        Assert.Single(Run.FindAll("QuestSlot"));
        Run.Tap("quest_101_Large Action Button");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        Assert.Equal(new LevelPath(1, 1, 1), LevelSelectionController.Instance.SelectedLevel!.Path);
        // The intro of the level is closed again, for the second half of the test starts from the
        // town.
        Run.Press(Key.Escape);

        Run.AwaitScene("Map");
        Run.Settle();
        Run.Tap("Venue 1");
        Run.AwaitScene("PooledChapterMenu");
        Run.Wait(2);
        // Jumps there without an animation, so that the button of the locked chapter is in view
        // for the tap that follows.
        Runtime.Scenes.Find<ChapterMenuScroller>()!.ScrollToLevel(chapterIndex: 1, levelId: 1, instantScroll: true);
        Run.Tap("To the quests");
        Run.AwaitScene("ProgressModal");
    }

    [Fact]
    public void A_click_on_the_waiting_story_shows_all_its_scenes_and_then_the_list()
    {
        const int cook = 11, level = 109, market = 110;
        Options = Options with { Player = "1-1-10", IsDeveloper = true };
        Run.StartInTown();
        var story = QuestIntroOutroController.Instance;
        MapContentQueue.News.Renew();
        // With the story refused, its scene does not start by itself but waits for the click on
        // the button.
        MapContentQueue.News.RefuseStory();
        Array.ForEach([cook, level], static id => QuestManager.Instance.CheatAdvanceQuest(id, 100));
        // The level has no scene that holds it up and finishes alone, while the cook's quest stays
        // open until its scene has been seen.
        Run.Until(() => story.IsSceneWaiting && HasFinished(level), what: "the story");

        AssertButtonSays("Story");
        Run.Tap("Quests");
        // One click leads through two scenes. The first skip ends the cook's quest and the second
        // is for the scene that comes after it, before the list opens.
        Run.Tap("Controls/Skip", 60);
        Run.Until(() => HasFinished(cook), 60, "the end of the scene");
        Run.Tap("Controls/Skip", 60);
        Run.AwaitScene("ProgressModal");
        // The market quest has been started on the way, without another tap.
        Assert.Equal(QuestState.Started, QuestManager.Instance.GetQuestById(market).State);
        AssertButtonSays("Quests");

        // Keeps only the two possible names among the labels of the button. The list must equal
        // one name, so showing both at once fails too.
        static void AssertButtonSays(string name) => Assert.Equal(
            [name],
            MapHUD.Instance!.m_QuestMapHudButton.SceneObject.FindAllBelow<Label>().Select(static label => label.Text)
                .Where(static text => text is "Story" or "Quests"));
    }

    /// <summary>Rewards may keep that task waiting while the button is visible.</summary>
    [Fact]
    public void The_button_announces_a_scene_that_only_waits_for_a_task_without_one()
    {
        const int level = 109;
        // Switches off the story that the constructor has switched on, so that nothing plays while
        // the waiting scene is looked at.
        Options = Options with { Player = "1-1-10", IsDeveloper = true, HasStory = false };
        Run.StartInTown();
        Assert.False(QuestIntroOutroController.Instance.IsSceneWaiting);

        QuestManager.Instance.CheatAdvanceQuest(level, 100);

        Run.Until(() => QuestManager.Instance.GetQuestById(level).IsFinishable, what: "the level");
        // The level is finishable but not yet finished, and the scene behind it must count as
        // waiting already.
        Assert.True(QuestIntroOutroController.Instance.IsSceneWaiting);
    }

    [Fact]
    public void A_reward_beside_the_story_comes_once_the_town_is_free_and_not_over_a_window()
    {
        StartWithoutStory();
        Run.TapInDock("Catalog/icon-catalog");
        Run.AwaitScene("MapCatalogModal");
        var quest = CompleteSideQuest();
        // Leaves a reward that wrongly ignores the window enough time to appear. The pair below
        // then shows that it has neither covered the catalog nor been paid behind it.
        Run.Wait(3);
        Assert.Equal(("MapCatalogModal", false), (Run.TopScene, HasFinished(quest)));

        Run.Press(Key.Escape);
        Run.AwaitScene("RewardsModal", 10);
        Assert.True(HasFinished(quest));
    }

    /// <summary>
    /// Nell's scene is running when the button is tapped. The limit of 2 seconds shows that the
    /// menu opens during the scene and not after it.
    /// </summary>
    [Fact]
    public void The_buttons_at_the_side_of_the_town_answer_while_Nell_cheers_and_the_reward_comes_afterwards()
    {
        var quest = CheerForSideQuest();
        Run.Tap("HudSecretMenuButton");
        Run.AwaitScene("SecretMenuModal", 2);
        // Longer than the reward would need, so an unchanged top scene means that it really waits
        // for the menu to be closed.
        Run.Wait(5);
        Assert.Equal(("SecretMenuModal", false), (Run.TopScene, HasFinished(quest)));

        Run.Press(Key.Escape);
        Run.Skip(60);
        Run.AwaitScene("RewardsModal", 10);
    }

    [Fact]
    public void No_reward_covers_the_window_of_a_house_that_was_clicked_just_before_Nell_has_cheered()
    {
        var quest = CheerForSideQuest();
        Run.Tap("Venue 1");
        // Waits until the click is noted, which happens before the window is there. In this gap a
        // reward could slip in, and that is the case tested.
        Run.Until(() => MapContentQueue.HasClickedButton, 1, "the click");
        // The window opens a moment later.
        Assert.Equal("Map", Run.TopScene);
        Run.AwaitScene("PooledChapterMenu", 2);
        Run.Wait(5);
        // The quest stays unfinished while the window of the house is open; its reward is still to
        // come.
        Assert.Equal(("PooledChapterMenu", false), (Run.TopScene, HasFinished(quest)));
    }

    /// <summary>
    /// Unlike the other windows, the list does not hold back the reward. It opens during the scene,
    /// and the reward comes on top of it.
    /// </summary>
    [Fact]
    public void Who_asks_for_the_list_while_Nell_cheers_sees_it_at_once_and_the_reward_over_it()
    {
        var quest = CheerForSideQuest();
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal", 2);
        Run.AwaitScene("RewardsModal", 5);
        // The list is no longer the top scene but must still be open below the reward.
        Assert.True(ProgressModal.IsOpen);
        Run.Wait(0.5);
        Picture("quest-reward-over-list");
        // Closes the reward alone, so that the list is on top again.
        Run.Press(Key.Escape);
        Run.AwaitScene("ProgressModal", 3);
        Run.Settle();
        Assert.True(HasFinished(quest));
    }

    [Fact]
    public void A_click_on_the_list_just_before_a_reward_opens_it_afterwards()
    {
        Options = Options with { Player = "2-2-7", IsDeveloper = true };
        Run.StartInTown();
        MapContentQueue.News.Renew();
        MapContentQueue.News.RefuseStory();
        // Remembered while the button can be reached. Later the tap goes to bare coordinates, at a
        // moment when the map takes no input.
        var quests = Run.PlaceOf(Run.Await("Quests"));
        QuestManager.Instance.CheatAdvanceQuest(
            QuestManager.Instance.Quests
                .First(static quest => quest is { State: QuestState.Started, config.rewardId: 4023 }).id,
            100);
        var town = MapSceneManager.Instance;
        Run.Until(() => town.IsCutsceneInProgress, 10, "Nell");
        // Catches the short time after the scene has ended and before the reward is there,
        // recognised by the map's input being disabled.
        Run.Until(() => !town.IsCutsceneInProgress && town.GetIsMapInputDisabled(), 10, "the request for the reward");
        // The format :0 rounds to whole numbers: 412.6 and 88.2 become "tap 413 88".
        Run.Do($"tap {quests.X:0} {quests.Y:0}");
        Run.AwaitScene("RewardsModal", 3);
        Assert.False(ProgressModal.IsOpen);
        // The reward must stay until the counter shows the new sum of coins. Only after that may
        // the list take its place.
        Run.Until(() => Run.Texts().Contains(StringUtils.FormatNumber(Coins)), 6, "the coins at their counter");
        Assert.Equal("RewardsModal", Run.TopScene);
        Run.AwaitScene("ProgressModal", 6);
    }

    /// <summary>
    /// Going to the closet breaks off the celebration. The quest must not be lost by it, and the
    /// tap on "Quests" after the return brings the reward.
    /// </summary>
    [Fact]
    public void Who_leaves_town_while_Nell_cheers_gets_the_reward_at_the_next_return()
    {
        var quest = CheerForSideQuest();
        Run.TapInDock("Closet/icon-closet");
        Run.AwaitScene("AvatarUI", 20);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map", 20);
        Run.Tap("Quests");
        Run.AwaitScene("RewardsModal", 10);
        Assert.True(HasFinished(quest));
    }

    [Fact]
    public void A_reward_whose_scene_cannot_begin_comes_with_the_list()
    {
        StartWithoutStory();
        // The pause is not lifted in this test, so the scene of the quest finds no moment to
        // begin.
        MapContentQueue.Instance!.Pause(MapQueuePauseSource.DeepLinkHelperGotoBaseMap);
        var quest = CompleteSideQuest();
        Run.Until(() => QuestManager.Instance.GetQuestById(quest).IsFinishable);
        // Asks for the quest to be finished while the queue stands still. Nothing visible follows;
        // the tap on "Quests" then has to bring the reward without the scene.
        QuestIntroOutroController.Instance.TryStartOrFinishQuest(QuestManager.Instance.GetQuestById(quest), null);
        Run.Wait(2);
        Run.Tap("Quests");
        Run.AwaitScene("RewardsModal", 10);
        Assert.True(HasFinished(quest));
    }

    [Fact]
    public void A_quest_whose_scene_breaks_off_pays_without_it_once_the_player_asks()
    {
        const int fireworks = 851;
        StartWithoutStory("2-2-14");
        // Pays through the manager and not through the list, so that no window stands in the way
        // of the scene.
        QuestManager.Instance.DoQuestSpend(fireworks);
        Run.Until(() => MapSceneManager.Instance.GetCurrentCutscene()?.Name == "fireworks", 20, "the fireworks");
        // Stops the running scene from outside, as a failure in the middle of it would.
        Runtime.Scenes.FindAll<MapCutsceneController>()
            .Find(static one => one.cutscene.cutscene?.Name == "fireworks")!.runtimeMapCutscene!.Stop();
        Run.Until(() => !MapSceneManager.Instance.IsCutsceneInProgress);
        Run.Wait(1);
        // A scene that broke off does not pay by itself. The player's tap on "Quests" makes up for
        // it.
        Assert.False(HasFinished(fireworks));
        TakeErrors();

        Run.Tap("Quests");
        Run.AwaitScene("RewardsModal", 10);
        Assert.True(HasFinished(fireworks));
    }

    /// <summary>The other one has just paid in town, or is still being celebrated there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_pays_for_fireworks_sees_them_although_another_quest_has_ended(bool hasPaid)
    {
        // The two cases differ in where the first reward is collected: in town before the list is
        // opened, or on top of the open list. Either way the list is on top afterwards.
        const int fireworks = 851;
        var quest = CheerForSideQuest("2-2-14");
        if (hasPaid)
            Run.Tap("RewardsModal/Collect", 20);
        Run.Tap("Quests", 20);
        if (!hasPaid)
            Run.Tap("RewardsModal/Collect", 20);
        Run.AwaitScene("ProgressModal");
        Run.Wait(1.5);
        // Scrolls to the end, where the card of the fireworks is.
        Run.Wheel(Run.Host.Display.SafeArea.Size / 2, -10);
        Run.Tap($"quest_{fireworks}_Small Action Button");
        Run.Tap("Yes");
        // The purchase must have arrived before the list is closed, because the scene can start
        // only for a quest that is finishable.
        Run.Until(() => QuestManager.Instance.GetQuestById(fireworks).IsFinishable);
        Run.Press(Key.Escape);

        Run.Until(() => MapSceneManager.Instance.GetCurrentCutscene()?.Name == "fireworks", 20, "the fireworks");
        Run.AwaitScene("RewardsModal", 60);
        Assert.True(HasFinished(fireworks) && HasFinished(quest));
    }

    /// <summary>The game is closed while the gull takes the spoon.</summary>
    [Fact]
    public void A_scene_that_was_cut_off_plays_again_and_pays_once()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        // Read before the purchase and compared after the restart, so a second payment or a second
        // price would show up.
        var (stars, coins) = (Stars, Coins);
        Run.Tap("Quests");
        Run.Tap("quest_104_Large Action Button");
        Run.AwaitScene("SpendStarsModal");
        Run.Settle();
        Run.Tap("Panel/3");
        Run.Until(() => MapSceneManager.Instance.IsCutsceneInProgress, 60, "the scene");
        Run.Wait(0.5);
        // Makes sure that the scene is cut off before the quest has ended. Otherwise the restart
        // would test nothing.
        Assert.False(HasFinished(104));

        Run.Restart();
        Run.StartInTown();
        Run.Until(() => HasFinished(104), 90, "the end of the task");

        // Three stars spent and 100 coins earned, each once, although the scene has begun twice.
        Assert.Equal((stars - 3, coins + 100), (Stars, Coins));
    }

    /// <summary>Each must find its characters and places, even where the town is still in ruins.</summary>
    [Fact]
    public void All_scenes_of_the_story_come_to_their_end()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Wait(1);
        // Collects the scenes before and after every quest in the configuration, leaves out those
        // without a valid asset and plays a shared one only once.
        var scenes = StaticConfigController.Instance.Config!.questConfigs.Values
            .SelectMany(static quest => new[] { quest.GetIntroCutscene(), quest.GetOutroCutscene() })
            .Where(AssetInfo.IsValid)
            .Select(static scene => scene!.Path)
            .Distinct()
            .ToArray();
        // Guards against a configuration that is empty or has been read wrongly, with which the
        // loop would pass too easily. If the story grows past 100 scenes, the limit must grow with
        // it.
        Assert.InRange(scenes.Length, 30, 100);
        foreach (var path in scenes)
        {
            // Empty again for each scene. The callback fills it in when the scene ends, in
            // whatever way, and that ends the wait below.
            SuccessFailCancel? end = null;
            DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(
                path, (_, scene) => MapSceneManager.Instance.PlayCutscene(scene, result => end = result));
            var pictures = 0;
            // Talks are skipped as they come, since a scene would stand still in front of them. In
            // the other turns a picture is taken at every 120th count, so turn 240 gives the one
            // ending in "-2".
            Run.Until(
                () =>
                {
                    if (Run.TopScene == "ConversationModal" && Run.IsAtRest)
                        Run.TryTap("ConversationModal/Skip");
                    else if (++pictures % 120 == 0)
                        Picture($"{path.name}-{pictures / 120}");
                    return end is not null;
                },
                seconds: 60, what: $"the end of {path.name}");
            // The name is on both sides only so that a failure tells which scene it was. A scene
            // that failed or was cancelled does not pass.
            Assert.Equal((path.name, SuccessFailCancel.Success), (path.name, end));
        }
    }

    /// <returns>Id of the quest, at whose end Nell only cheers.</returns>
    private static int CompleteSideQuest()
    {
        // Throws if the player has no such quest running, so a player given to the helpers must
        // have one.
        var quest = QuestManager.Instance.Quests
            .First(static quest => quest is { State: QuestState.Started, config.rewardId: 4023 }).id;
        // Returns at once, without waiting for the quest to become finishable. Callers wait for
        // the state that they need.
        QuestManager.Instance.CheatAdvanceQuest(quest, 100);
        return quest;
    }

    /// <summary>Starts in a town where Nell cheers for a quest that was just completed.</summary>
    /// <returns>Id of the quest.</returns>
    private int CheerForSideQuest(string player = "2-2-7")
    {
        StartWithoutStory(player);
        var quest = CompleteSideQuest();
        // The caller gets control in the middle of the scene, so what it does next happens while
        // Nell cheers.
        Run.Until(() => MapSceneManager.Instance.IsCutsceneInProgress, 10, "Nell");
        return quest;
    }

    /// <summary>Starts in a town where rewards may come, but no scene of the story.</summary>
    private void StartWithoutStory(string player = "2-2-7")
    {
        Options = Options with { Player = player, IsDeveloper = true };
        Run.StartInTown();
        // Both calls need the town's queue and so come after the start. They must also come before
        // a quest is completed, or the story could step in first.
        MapContentQueue.News.Renew();
        MapContentQueue.News.RefuseStory();
    }

    private void AwaitTalk(string who)
    {
        Run.AwaitScene("ConversationModal", 60);
        // The window alone is not enough: the button and then the speaker's name have to appear
        // before the talk counts as begun.
        Run.Await("Next");
        Run.Until(() => Run.Texts().Exists(text => text.Contains(who)), what: who);
    }
}
