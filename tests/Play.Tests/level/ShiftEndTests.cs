/*
 * Plays shifts of different kinds through the driver and checks their goals, their outro and the
 * scene that the player is led back to. Options are set before the town is started. Begin then
 * opens a shift by its own way in, either by entering a level directly or through an intro window
 * that Start plays from. DescribeGoal and DescribeTiles turn what is on screen into short strings,
 * which the first test compares with its row of data. The other tests cover a repeated win,
 * finishing early, and the moment when the result covers the room.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>
/// Tests that each kind of shift has a matching outro, and returns the player to where it was started.
/// </summary>
public sealed class ShiftEndTests : PlayTest
{
    /// <summary>
    /// In seconds, 259200 in all; the VIP case skips them before it opens its intro.
    /// </summary>
    private const int ThreeDays = 3 * 24 * 3600;

    /// <summary>
    /// The supper club is tested at this fixed time, so that its outcome does not hang on the day
    /// of the run.
    /// </summary>
    private static readonly DateTimeOffset s_Saturday = new(2026, 6, 6, 9, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// A row gives the kind, the player to load, the goal as DescribeGoal words it, the node that
    /// must be active beside the stars, the tile pictures in their order with spaces between, and
    /// the scene to end in.
    /// </summary>
    [Theory]
    [InlineData(
        "story", "1-1-8", "star-24", "Three stars", "icon-coin star-38 icon_supplies_large", "Map")]
    [InlineData(
        "episode", "diner", "goal-lantern", "Three stars", "icon-coin currency_episode_lantern", "EpisodeLevelIntro")]
    [InlineData("regatta", "all", "goal-rosette", "Three rosettes", "icon-coin stars_nip1", "NIPEventHomeModal")]
    [InlineData("supper club", "all", "its number", "One spoon", "icon-coin", "VVEEventLevelSelectModal")]
    [InlineData("VIP", "2-2-5", "its number", "One star", "icon-coin", "VIPLevelIntro")]
    [InlineData("van", "2-1-7", "none", "One sand dollar", "icon-dollar", "CookingLevelIntro")]
    [InlineData(
        "quick play", "all", "goal-biscuit", "One biscuit", "icon-coin ships_biscuits", "InfiniteQuickPlayLevelIntro")]
    public void A_shift_names_its_own_goals_ends_with_them_and_leads_back(
        string kind, string player, string goal, string stars, string tiles, string home)
    {
        Options = Options with { Player = player };
        if (kind == "supper club")
            Options = Options with { Time = new DrivenTime(s_Saturday) };
        Run.StartInTown();
        Begin(kind);
        Run.Wait(1);
        Picture($"shift-begins-{kind}");
        Assert.Equal(goal, DescribeGoal());
        // The van's shift is really played by ShiftPlayer; the others are ended by the driver with
        // one star.
        if (kind == "van")
            ShiftPlayer.For(Run, Pace.Quick).PlayShift();
        else
            Run.EndShift(stars: 1);
        Run.Await("Stars/Tap to continue");
        // After a shift of the story, the stars make room for the rewards by themselves.
        Run.Wait(kind == "story" ? 0.4 : 1);
        Picture($"shift-end-{kind}");
        Assert.True(Run.Find(stars) is { IsActiveInTree: true }, $"{stars} are not shown.");
        // Only the story may speak of stars. The space before the word counts: a text that merely
        // begins with "star" does not match.
        Assert.Equal(kind == "story", Run.Texts().Exists(static text => text.Contains(" star", StringComparison.Ordinal)));

        // There is nothing to beat yet.
        Assert.DoesNotContain("New record!", Run.Texts());

        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        // After the van, the result goes on by itself. The other buttons come before the last tile.
        Run.Until(() => Run.Sees("Rewards/Tap to continue")
            || (kind == "van" || Run.Sees("Rewards/Next")) && DescribeTiles().Length > 0);
        // The van gets no pause here, because its result moves on and the tiles have to be read
        // while they are shown.
        if (kind != "van")
            Run.Wait(1);
        Picture($"shift-end-{kind}-tiles");
        Assert.Equal(tiles, DescribeTiles());
        Assert.Equal(kind == "episode", Run.Sees("LevelOutro/episode/Chip"));
        Run.GoThroughOutro();
        // Makes up to 60 passes of a second each. The taps are tried in order and the first that
        // succeeds ends the pass; Escape is pressed only if none does. On the map nothing is
        // pressed, so a pass there just waits.
        for (var second = 0; second < 60 && Run.TopScene != home; second++)
        {
            // First visits open a welcome, and records a leaderboard.
            if (Run.IsAtRest && Run.TopScene is { } window && window != "Map"
                && !Run.TryTap($"{window}/Play") && !Run.TryTap("That's me!")
                && !Run.TryTap("Let’s go"))
                Run.Press(Key.Escape);
            Run.Wait(1);
        }
        // The loop gives up silently, so a way back that takes too long fails here.
        Assert.Equal(home, Run.TopScene);
    }

    [Fact]
    public void Who_wins_at_the_supper_club_again_gets_his_star_again()
    {
        Options = Options with { Player = "all", Time = new DrivenTime(s_Saturday) };
        Run.StartInTown();
        // The second round repeats the first on the same player, and must again show exactly one
        // new star.
        for (var shift = 0; shift < 2; shift++)
        {
            Begin("supper club");
            Run.Wait(2);
            Run.EndShift(stars: 1);
            Run.Await("Stars/Tap to continue");
            Run.Wait(1);
            Assert.Equal("Well done!", Run.Text("Status"));
            Assert.Single(Run.FindAll("LevelOutro/New"));
            Run.GoThroughOutro();
            // The next round enters its level from the town, so the windows after the outro are
            // closed until the map is on top.
            for (var second = 0; second < 60 && Run.TopScene != "Map"; second++)
            {
                if (Run.IsAtRest && !Run.TryTap("That's me!"))
                    Run.Press(Key.Escape);
                Run.Wait(1);
            }
        }
    }

    [Theory]
    [InlineData("quick play", "all")]
    [InlineData("VIP", "2-2-5")]
    public void A_shift_with_one_goal_can_be_finished_once_that_is_reached(string kind, string player)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        Begin(kind);
        Run.BeginShift();
        Run.Wait(3);
        Assert.False(Run.Sees("Finish shift"));
        // This is the live object: the coins are raised to exactly the first target, then it is
        // handed to ReplaceLevelStats.
        var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
        stats.coinsCollected = LevelSelectionController.Instance.SelectedLevel!.winConditions[0].target;
        LevelStatsUtils.ReplaceLevelStats(LevelStatsUtils.LevelStatsEntity!, stats);
        Run.Wait(3);
        Picture($"shift-finish-{kind}");
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelPauseMenu");
        Run.Wait(1);
        Picture($"shift-finish-{kind}-pause");
        // With the goal reached, the pause menu no longer offers to quit.
        Assert.False(Run.Sees("LevelPauseMenu/Quit"));
        Run.Press(Key.Escape);
        Run.Wait(1);
        Run.Tap("Finish shift");
        Run.AwaitScene("GenericConfirmation");
        Run.Tap("Yes");
        Run.Until(static () => Contexts.sharedInstance.game.hasLevelEndDelay, 3);
    }

    [Fact]
    public void The_heroine_stands_in_her_room_until_the_result_covers_it()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 2, 3));
        Run.BeginShift();
        var game = Contexts.sharedInstance.game;
        var heroine = game.GetGroup(GameMatcher.Attendant).First!;
        var view = GameEntityLink.GetLinkedGameObject(heroine)!;
        // Looked up before the shift closes, so that its transform can still be read after the
        // result has covered the room.
        var heart = Run.Find("microboost_heart_1")!.Transform;
        Run.CloseShift(stars: 1);
        Run.Until(() => game.GetGroup(GameMatcher.LevelEnded).Count > 0, what: "the end of the shift");

        // Goes frame by frame until the backdrop is opaque. A backdrop that does not exist yet
        // also fails the pattern, so the loop runs on. Meanwhile the heroine must stay visible and
        // must not play a travelling animation.
        for (var frame = 0; Runtime.Scenes.Find<OutroBackdrop>() is not { m_Group.Alpha: >= 1 }; frame++)
        {
            Assert.True(frame < 1000, "The result does not appear.");
            Assert.True(view.IsActiveInTree);
            Assert.DoesNotContain("Traveling", heroine.skeleton.animation!.AnimationName, StringComparison.Ordinal);
            Run.Step(1);
            if (frame == 4)
                Picture("shift-end-room");
        }
        // Two different local points land on the same world point only if the heart's x axis has
        // shrunk to nothing, so it is no longer visible.
        Assert.Equal(heart.ToWorld(Vector3.Zero), heart.ToWorld(Vector3.UnitX));
        Run.Wait(1);
        Picture("shift-end-covered");
    }

    /// <summary>Pictures on the tiles.</summary>
    private static string DescribeTiles() => string.Join(
        ' ',
        from tile in Runtime.Scenes.FindAll<OutroReward>()
        from picture in tile.RewardIconsNode.SceneObject.FindAllBelow<Image>()
        where picture.IsEnabled && picture.Sprite != null
        select picture.Sprite!.Name);

    /// <summary>Goals on the shift's goal bar. A single goal is also named on the banner.</summary>
    private string DescribeGoal()
    {
        // A visible goal text means a single goal. The banner must then repeat it and show no
        // question mark.
        if (Run.Sees("Goal Text"))
        {
            Assert.Equal(Run.Text("Goal Text"), Run.Text("Banner/Goal/Target"));
            Assert.DoesNotContain("?", Run.Text("Banner/Goal"));
            return "its number";
        }
        // Otherwise the goal is told by the picture that the first star shows when lit, or "none"
        // if there is no active star.
        return Run.Find("Star 1") is { IsActiveInTree: true } star
            ? star.GetComponent<ToggleImageComponentView>()!.Component.toggleOnImage!.Name
            : "none";
    }

    /// <summary>
    /// Returns with the shift entered, its start banner not yet dealt with. Kinds without a case of
    /// their own, a misspelt one included, fall to quick play.
    /// </summary>
    private void Begin(string kind)
    {
        switch (kind)
        {
            case "story":
                Run.EnterLevel(new LevelPath(1, 1, 8));
                break;
            case "episode":
                Run.EnterLevel(new LevelPath(1, 101, 1));
                break;
            case "regatta":
                Run.EnterLevel(new LevelPath(1, 201, 1));
                break;
            case "supper club":
                Run.EnterLevel(new LevelPath(1, 4, 201));
                break;
            case "VIP":
                Run.Skip(ThreeDays);
                // The window is opened by code, not by a tap in town; from there on it is played
                // like the other intros.
                VIPLevelIntro.Open(null);
                Start("VIPLevelIntro");
                break;
            case "van":
                Run.OpenVan();
                Start("CookingLevelIntro");
                break;
            default:
                Run.Tap("PlayButton/Play");
                Start("InfiniteQuickPlayLevelIntro");
                break;
        }
    }

    /// <summary>
    /// Waits for the intro, gives it two seconds, and taps Play. Gameplay must be in progress and
    /// the transition over before it returns, so that callers do not act on a half-loaded venue.
    /// </summary>
    private void Start(string intro)
    {
        Run.AwaitScene(intro);
        Run.Wait(2);
        Run.Tap($"{intro}/Play");
        Run.Until(
            static () => SceneManager.Instance.GameplayInProgress && !SceneManager.Instance.IsTransitioning, 60,
            "the venue");
    }
}
