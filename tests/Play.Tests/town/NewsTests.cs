using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class NewsTests : PlayTest
{
    /// <summary>Free Shifts begin with the tenth level, whose rewards explain them.</summary>
    [Fact]
    public void No_window_in_town_repeats_a_reward()
    {
        Options = Options with { Player = "1-1-10", HasNews = true };
        Run.StartInTown();
        Assert.Empty(CloseWindows());

        Run.EnterLevel(new LevelPath(1, 1, 10));
        Run.EndShift(stars: 1);
        Run.AwaitScene("LevelOutro");
        Run.Wait(1);
        Assert.False(Run.Sees("FreeShiftsCounter"), "the counter shows it before the reward does");
        Run.GoThroughOutro();
        Assert.Empty(CloseWindows());
        Assert.True(Run.Sees("FreeShiftsCounter"));
    }

    [Fact]
    public void Offers_open_by_themselves_once_a_day_and_not_before_the_second_chapter_is_under_way()
    {
        Options = Options with { Player = "1-2-3", HasNews = true };
        Run.StartInTown();
        Assert.Empty(CloseWindows());

        Run.ReachLevel(new LevelPath(1, 2, 4));
        foreach (var expected in new string[][] { ["IapModal"], [] })
        {
            Run.Restart();
            Run.StartInTown();
            Assert.Equal(expected, CloseWindows());
        }
    }

    [Fact]
    public void An_offer_opens_only_when_the_mouse_is_at_rest()
    {
        Options = Options with { Player = "1-2-4", HasNews = true };
        Run.Stepping += Move;
        Run.StartInTown();
        Run.Wait(3);
        Assert.Equal("Map", Run.TopScene);

        Run.Stepping -= Move;
        Assert.Equal(["IapModal"], CloseWindows());

        void Move() => Run.Host.Send(new PlatformEvent(
            PlatformEventKind.PointerMoved, Position: new Vector2(500 + Run.Host.Clock.FrameNumber % 9, 300)));
    }

    /// <summary>Counts windows over the store and on the way to town, but not the store.</summary>
    [Fact]
    public void Who_leaves_a_shift_meets_two_windows_at_most()
    {
        const string intro = "InfiniteQuickPlayLevelIntro";
        Options = Options with { Player = "all", HasNews = true };
        Run.StartInTown();
        CloseWindows();
        Run.Skip(600);
        Run.Tap("PlayButton/Play");
        Run.AwaitScene(intro);
        Run.Settle();
        Run.Tap($"{intro}/Play");
        Run.Tap("Begin", 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.Tap("Quit");
        Run.Tap("LevelQuitConfirm/Quit");
        Run.Until(() => SceneManager.Instance.IsSceneInStack(ScenePaths.kVenueStore), 60);

        var windows = CloseWindows(patience: 20).Distinct().Except([ScenePaths.kVenueStore.name!]).ToArray();
        Assert.True(windows.Length is 1 or 2, string.Join(", ", windows));
    }

    /// <summary>Windows in order of appearance. The quest log belongs to the story and does not count.</summary>
    /// <param name="patience">Half seconds without a window after which to stop.</param>
    private List<string> CloseWindows(int patience = 6)
    {
        var closed = new List<string>();
        for (var quiet = 0; quiet < patience; quiet++)
        {
            Run.Wait(0.5);
            if (Run.TopScene is null or "Map" || !Run.IsAtRest)
                continue;
            if (Run.TopScene != ScenePaths.kProgressModal.name)
                closed.Add(Run.TopScene);
            Run.Press(Key.Escape);
            quiet = 0;
        }
        return closed;
    }
}
