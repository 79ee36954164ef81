/*
 * Leads one player through the screens of the game in one language and has a Proofreader read each
 * of them. The parts build on each other and must run in this order: every one starts where the
 * last has left the player, mostly in town. ReadScene and Read do the reading, and gather faults
 * in m_Faults instead of stopping, so that one run reports on all screens.
 */
using Marrowick.Desktop;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Past every screen that a player meets.</summary>
public sealed class RoadTests : PlayTest
{
    private const string Town = "Map";
    private const string Intro = "LevelIntro";
    private const string Energy = "OutOfEnergyModal";

    private readonly List<string> m_Faults = [];
    private int m_Screens;

    [Theory]
    [InlineData("en", 1600, 1000)]
    [InlineData("de", 1600, 1000)]
    [InlineData("es", 1280, 720)]
    [InlineData("fr", 1280, 720)]
    [InlineData("it", 1600, 1000)]
    public void Every_text_is_there_fits_its_box_and_can_be_read(string language, int width, int height)
    {
        Options = Options with { Language = language, Size = (width, height) };
        EnterTown();
        VisitSettings();
        LoseAShift();
        WinAShift();
        RunOutOfEnergy();
        EarnAllStars();

        Assert.True(m_Faults.Count == 0, string.Join('\n', m_Faults));
    }

    private void EnterTown()
    {
        Run.Start();
        Read("landing");
        // On the first screen this key asks for confirmation; the same key in GoBackTo dismisses
        // the question.
        Run.Press(Key.Escape);
        ReadScene("GenericConfirmation");
        GoBackTo(GameScenes.First);
        Run.Tap("icon-sound");
        ReadScene(ScenePaths.kAudioOptions.name!);
        GoBackTo(GameScenes.First);
        Run.Tap("Play");
        // Read after half a second instead of one, because this screen goes away by itself.
        Read("loading", afterSeconds: 0.5);
        ReadScene(Town);
    }

    private void VisitSettings()
    {
        Run.Tap("icon-gear");
        ReadScene("SettingsMenu");
        Run.Tap("Language");
        ReadScene("LanguageMenu");
        GoBackTo("SettingsMenu");
        GoBackTo(Town);
    }

    private void LoseAShift()
    {
        Run.Tap("Venue 1");
        ReadScene("PooledChapterMenu");
        Run.Tap("LevelButton_1_1/Number");
        ReadScene(Intro);
        // Stopped before the tap, so that the start of the level fails and the connection dialog
        // appears. It has to run again before the retry.
        Run.StopServer();
        Run.Tap($"{Intro}/Play");
        Run.Await("ConnectionErrorDialog/Panel", 90);
        Read("connection");
        Run.StartServer();
        Run.Tap("Try again");
        ReadScene("Venue_1");
        Run.Tap("Begin");
        Run.Wait(2);
        Run.Press(Key.Escape);
        ReadScene("LevelPauseMenu");
        Run.Tap("Quit");
        ReadScene("LevelQuitConfirm");
        GoBackTo("LevelPauseMenu");
        Run.Tap("Continue");
        // Nobody serves the guests, so the shift runs out without a star; hence the long limit.
        Run.Await("Way on/Try again", 90);
        Read("no-star");
        Run.Tap("Way on/Continue");
        Run.AwaitScene(Town);
    }

    private void WinAShift()
    {
        Run.ReachLevel(5);
        Run.Tap("PlayButton/Play");
        ReadScene(Intro);
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene("Venue_1");
        new Waiter(Run, Pace.Average).PlayShift();
        // The two phases share their button text, so the path tells them apart. Each is read
        // before the tap that moves on.
        foreach (var phase in (string[])["Stars", "Rewards"])
        {
            Run.Await($"{phase}/Tap to continue");
            Read(phase);
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        }
        Run.AwaitScene(Town);
    }

    private void RunOutOfEnergy()
    {
        // Keeps its own count of the balance, 10 less for each refill. From 25, the rounds see 25,
        // 15 and 5: two refills succeed, and the third brings a message instead. Screens that
        // recur are read once, in the round where the count falls below 10, or below 20 for those
        // after a successful refill.
        for (var pearls = Player.GetCurrencyBalance(2); ; pearls -= 10)
        {
            // SpendEnergy counts in levels, and a level costs 5, so 30 units make 6 levels. This
            // leaves too little to play.
            Run.SpendEnergy(Player.GetEnergyAmount(EnergyType.Standard, updatePredictedBalance: true) / 5);
            Run.Tap("PlayButton/Play");
            ReadScene(Intro, isNew: pearls < 10);
            Run.Tap("Play without energy");
            ReadScene(Energy, isNew: pearls < 10);
            Run.Tap("Refill");
            if (pearls < 10)
                break;
            ReadScene("RewardsModal", isNew: pearls < 20);
            ReadScene(Energy, isNew: pearls < 20);
            Run.Tap("OK");
            Run.Tap($"{Intro}/icon-close");
            Run.AwaitScene(Town);
        }
        ReadScene("GenericMessage");
        Run.Tap("OK");
        Run.Tap("Later");
        Run.Tap($"{Intro}/icon-close");
        Run.AwaitScene(Town);
    }

    private void EarnAllStars()
    {
        Run.Skip(3600);
        Assert.True(Run.StartLevel(5) && Run.FinishLevel());
        Run.ReachLevel(11);
        ReadScene(Town);
        Run.Tap("PlayButton/Play");
        // The button that opened a level's intro in WinAShift leads to the chapter menu at this
        // point.
        ReadScene("PooledChapterMenu");
        Run.Tap("LevelButton_1_10/Number");
        ReadScene(Intro);
    }

    /// <summary>
    /// Waits a moment before the key, then makes sure that it led to the expected scene.
    /// </summary>
    private void GoBackTo(string scene)
    {
        Run.Wait(0.5);
        Run.Press(Key.Escape);
        Run.AwaitScene(scene);
    }

    /// <summary>
    /// Waits for the scene in any case; isNew decides whether it is read as well, which spares
    /// repeated visits.
    /// </summary>
    private void ReadScene(string scene, bool isNew = true)
    {
        Run.AwaitScene(scene);
        if (isNew)
            Read(scene);
    }

    /// <param name="afterSeconds">What swells up has its full size by then.</param>
    private void Read(string screen, double afterSeconds = 1)
    {
        Run.Wait(afterSeconds);
        // The number keeps pictures in the order of the visit, as in road-de-01-landing. Without a
        // picture folder, this still runs one frame.
        Picture($"road-{Options.Language}-{++m_Screens:00}-{screen}");
        // AddRange enumerates the faults at once, while the screen is still the one they describe.
        m_Faults.AddRange(new Proofreader(Run).FindFaults().Select(fault => $"{screen}: {fault}"));
    }
}
