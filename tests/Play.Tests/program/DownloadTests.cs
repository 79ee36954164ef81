/*
 * Checks what the game downloads, when it does so, and what the player sees if the server is away.
 * Kept lists the files in the cache on disk, and OpenCredits tells by the progress bar whether the
 * player had to wait for a download. The tests delete or spoil kept files and stop the server at
 * chosen moments to force each case.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests files that the game downloads from its server.</summary>
public sealed class DownloadTests : PlayTest
{
    /// <summary>Fast enough not to slow down the test.</summary>
    private const string Trial = "downloads=100000";

    /// <summary>
    /// Reads the folder anew on each use, so a test sees the present state. It is empty as long as
    /// the folder does not exist.
    /// </summary>
    private string[] Kept
    {
        get
        {
            var folder = Path.Combine(Run.Host.Folders.Cache, "bundles");
            return Directory.Exists(folder) ? Directory.GetFiles(folder) : [];
        }
    }

    [Fact]
    public void The_credits_are_fetched_once_and_again_when_their_file_is_damaged()
    {
        Run.StartInTown();
        Assert.Empty(Kept);
        OpenCredits(isFetched: true);
        // These bytes are the measure for the later comparisons.
        var file = Assert.Single(Kept);
        var content = File.ReadAllBytes(file);

        OpenCredits(isFetched: false);
        Run.Restart();
        Run.StartInTown();
        OpenCredits(isFetched: false);
        Assert.Equal(content, File.ReadAllBytes(file));

        Run.Restart();
        // Written before the game is started again. The file must be whole once the credits open,
        // so no bar is expected although its content had to be replaced.
        File.WriteAllText(file, "rubbish");
        Run.StartInTown();
        OpenCredits(isFetched: false);
        Assert.Equal(content, File.ReadAllBytes(file));
    }

    [Fact]
    public void The_song_of_the_credits_comes_with_them()
    {
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap("communityTab");
        Run.Tap("Credits");
        Run.AwaitScene(ScenePaths.kCreditsMenu.name!);
        Run.Wait(5);
        for (var taps = 0; taps < 3; taps++)
        {
            // The object moves permanently, so it is tapped at its current position.
            Run.Tap(Run.PlaceOf(Run.Find("header")!));
        }
        // Three taps on the header start the song.
        Run.Until(() => MusicManager.Instance.CurrentMusicState == MusicManager.MusicState.PimsySong);
        Assert.NotNull(MusicManager.Instance.CurrentMusicEvent);
    }

    [Fact]
    public void Without_the_server_the_player_reads_why_there_are_no_credits_and_can_try_again()
    {
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap("communityTab");
        // Stopped only now, with the settings already open, so that it is the request for the
        // credits that fails.
        Run.StopServer();
        Run.Tap("Credits");
        Run.Await("GenericMessage");
        Assert.NotEmpty(TakeErrors());

        Run.StartServer();
        Run.Press(Key.Escape);
        Run.AwaitScene(ScenePaths.kSettingsMenu.name!);
        Run.Tap("Credits");
        Run.AwaitScene(ScenePaths.kCreditsMenu.name!);
    }

    [Theory]
    [InlineData("Try again", "Venue_1")]
    [InlineData("Later", "GenericMessage")]
    public void A_diner_that_has_to_be_fetched_waits_for_the_server_until_the_player_gives_up(
        string choice, string next)
    {
        Options = Options with { Trial = Trial };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        // The town has prefetched it.
        Run.Until(() => Array.Exists(Kept, static file => file.Contains("bundle_venue_1_scene")));
        // Takes away the prefetched files, so that entering the diner needs the server.
        Array.ForEach(Kept, File.Delete);
        Run.Tap("LevelIntro/Play");
        // The change of scenes must be under way before the server stops, so that the failure
        // meets the loading of the diner.
        Run.Until(() => SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kCleanup));
        Run.StopServer();

        // With the server still away, trying again must lead back to the same question. Only the
        // choice made after its return decides which scene comes next.
        Run.Tap("Try again");
        Run.Wait(1);
        Run.Await("Try again");
        Run.StartServer();
        Run.Tap(choice);

        Run.AwaitScene(next);
        Assert.NotEmpty(TakeErrors());
    }

    /// <summary>Opens the credits from the town, and returns.</summary>
    private void OpenCredits(bool isFetched)
    {
        var bars = 0;
        // Counts from before the first tap, so that a bar shown only briefly is noticed too.
        Run.Stepped += CountBars;
        Run.Tap("icon-gear");
        Run.Tap("communityTab");
        Run.Tap("Credits");
        Run.AwaitScene(ScenePaths.kCreditsMenu.name!);
        Run.Stepped -= CountBars;
        // How many steps showed a bar depends on the speed of the download, so only none or some
        // matters.
        Assert.Equal(isFetched, bars > 0);
        // Goes back one window at a time, first to the settings and then to the map, so that the
        // next call can start from the town.
        foreach (var below in new[] { ScenePaths.kSettingsMenu, ScenePaths.kMap })
        {
            Run.Wait(0.5);
            Run.Press(Key.Escape);
            Run.AwaitScene(below.name!);
        }

        void CountBars() => bars += Runtime.Scenes.Find<AssetLoadingProgressBar>() == null ? 0 : 1;
    }
}
