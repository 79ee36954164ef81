using System.Collections.Concurrent;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>
/// Base class of tests that play the whole game with a new player. Any error that game or server logs fails the test.
/// </summary>
public abstract class PlayTest : IDisposable
{
    /// <summary>Folder for pictures. If null, none are taken, and no graphics are needed.</summary>
    internal static readonly string? Pictures = Environment.GetEnvironmentVariable("MARROWICK_PICTURES");

    private readonly ConcurrentQueue<string> m_Errors = [];
    private GameRun? m_Run;
    private Installation? m_Installation;

    protected PlayTest() => Log.OpenBook().Written += (level, text) =>
    {
        if (level == LogLevel.Error)
            m_Errors.Enqueue(text);
    };

    /// <summary>Change it before <see cref="Run"/> is first used.</summary>
    protected RunOptions Options { get; set; } = new() { HasWindow = Pictures is not null };

    protected GameRun Run => m_Run ??= MakeRun();

    protected static PlayerDataController Player => PlayerDataController.Instance;

    public void Dispose()
    {
        EndRun();
        GC.SuppressFinalize(this);
        Assert.True(m_Errors.IsEmpty, string.Join('\n', m_Errors.Distinct().Take(10)));
    }

    private protected virtual GameRun MakeRun() => new(Options);

    private protected virtual void EndRun()
    {
        m_Run?.Dispose();
        m_Installation?.Dispose();
    }

    /// <summary>Call before <see cref="Run"/> is first used.</summary>
    private protected Installation Install()
    {
        m_Installation = new Installation();
        Options = Options with { Folders = m_Installation.Folders };
        return m_Installation;
    }

    /// <summary>Starts with all levels won, up to the lesson that points at the next shift.</summary>
    protected void StartInFreePlay()
    {
        Options = Options with { Player = "all", HasTutorials = true };
        Run.Start();
        Run.Tap("Play");
        Run.AwaitScene("InfiniteModeUnlocked");
        Run.Settle();
        Run.Tap("Let’s cook!");
    }

    /// <summary>Clicks through the stars of a won shift, and then on one of the buttons below its rewards.</summary>
    protected void TapBelowRewards(string button)
    {
        Run.AwaitScene("LevelOutro");
        Run.Wait(0.5);
        for (var taps = 0; taps < 2; taps++)
        {
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Wait(0.2);
        }
        Run.Tap($"Rewards/{button}");
    }

    /// <summary>Opens the next level with the play button, and skips everything that the town shows.</summary>
    protected void OpenNextLevel()
    {
        Run.Until(
            () =>
            {
                if (Run.TopScene != "Map")
                    return true;
                TutorialManager.Instance.SkipActiveTutorial();
                Run.TryTap("PlayButton/Play");
                return false;
            },
            what: "the level");
        Run.AwaitScene("LevelIntro");
    }

    /// <summary>Starts the next level, and skips everything before it.</summary>
    protected void EnterNextLevel()
    {
        OpenNextLevel();
        Run.Settle();
        Run.Until(
            () =>
            {
                if (Pupil.Lesson is null)
                    return Run.TryTap("LevelIntro/Play");
                TutorialManager.Instance.SkipActiveTutorial();
                return false;
            },
            what: "the button");
    }

    /// <summary>Sends that many calls, which the server answers one after the other.</summary>
    protected static void KeepServerBusy(int calls)
    {
        for (var i = 0; i < calls; i++)
        {
            RewardManager.Instance.LoadRewards([4021]);
            RewardManager.Instance.HurryRequestBatch();
        }
    }

    /// <summary>Returns the errors so far, and marks them as expected.</summary>
    protected string[] TakeErrors()
    {
        var errors = m_Errors.ToArray();
        m_Errors.Clear();
        return errors;
    }

    /// <summary>Closes the quest log in town, which opens after a quest was completed.</summary>
    protected void CloseTasks(int quietSeconds = 3)
    {
        for (var quiet = 0; quiet < 2 * quietSeconds; quiet++)
        {
            Run.Wait(0.5);
            if (Run.TopScene != ScenePaths.kProgressModal.name)
                continue;
            Run.Settle();
            Run.Press(Key.Escape);
            quiet = 0;
        }
        Run.AwaitScene(ScenePaths.kMap.name!);
    }

    /// <summary>Runs one frame, and saves a picture of it if <see cref="Pictures"/> is set.</summary>
    protected void Picture(string name)
    {
        if (Pictures is null)
            Run.Step();
        else
            Run.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }

    /// <summary>
    /// Waits for a news window and closes all others. Only one opens at each visit to the town, so it returns an hour
    /// later if necessary.
    /// </summary>
    protected void AwaitNews(string scene)
    {
        const int mostFrames = 900;
        for (var visits = 0; visits < 6; visits++)
        {
            for (var frame = 0; frame < mostFrames; frame++)
            {
                if (Run.TopScene == "Map" || !Run.IsAtRest)
                {
                    Run.Step();
                    continue;
                }
                if (Run.TopScene == scene)
                    return;
                frame = 0;
                Run.Press(Key.Escape);
                Run.Wait(0.5);
            }
            Run.Restart(60 * 60);
            Run.StartInTown();
        }
        Assert.Fail($"{scene} has not come.");
    }
}
