/*
 * Plays the game through its screen, with random choices drawn from the given source. PlayUntil
 * repeats Move until the goal is reached; each Move notes the current screen, checks the time
 * limits, makes one choice and then lets some frames pass. Trouble is answered first, a started
 * level goes to a ShiftPlayer, and LeaveScreen deals with everything else. A tap that finds
 * nothing is mostly just tried again on a later move, so the time limits are what ends a hopeless
 * wait.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// Plays one shift after another. It follows no script: it looks at the screen and does what leads on, so anything may
/// happen between two moves.
/// </summary>
public sealed class AutoPlayer(GameRun run, Random chance)
{
    public const string Town = "Map";

    private const string Message = "GenericMessage";

    /// <summary>
    /// Seconds of frames after which a screen that stays counts as stuck. In town, scenes of the story may follow each other.
    /// </summary>
    private const double LongestStay = 180;
    /// <summary>
    /// Applies to venues, where a whole shift is spent on one screen.
    /// </summary>
    private const double LongestShift = 400;

    /// <summary>Seconds of frames without reaching the goal after which it counts as stuck.</summary>
    private const double LongestErrand = 3000;

    private static readonly string[] s_Languages = ["English", "French", "Italian", "German", "Spanish"];
    /// <summary>
    /// The repeated entry makes a retry twice as likely: 2 in 4, against 1 in 4 for each other way.
    /// </summary>
    private static readonly string[] s_WaysOutOfTrouble =
        ["Retry/Try again", "Retry/Try again", "Others/Later", "Others/Restart"];

    /// <summary>Recent screens.</summary>
    private readonly Queue<string> m_Way = [];
    private readonly FrozenGameCheck m_FrozenGameCheck = new(run);
    /// <summary>
    /// Made at the first move in a started level and dropped when the screen changes, so each visit
    /// draws a new pace.
    /// </summary>
    private ShiftPlayer? m_Worker;
    /// <summary>
    /// Screen at the last move. AnswerTrouble sets it to null to make the next screen count as new.
    /// </summary>
    private string? m_Screen;
    private double m_ScreenSince;

    /// <summary>Makes it change the language on its next visit to the town.</summary>
    public bool WantsOtherLanguage { get; set; }

    /// <summary>Whether it buys energy instead of waiting for it.</summary>
    public bool IsImpatient { get; init; }

    public int LanguagesChosen { get; private set; }

    /// <summary>Text of each error message that it has answered.</summary>
    public List<string> TroublesAnswered { get; } = [];

    public bool IsInTown => run.TopScene == Town && run.IsAtRest && !IsInTrouble;

    private double Now => run.Host.Clock.UnscaledGameTime;

    /// <summary>
    /// While the generic message is on top, a visible bundle error does not count here, because
    /// LeaveScreen answers that message itself.
    /// </summary>
    private bool IsInTrouble =>
        HttpUtils.IsErrorDisplayed
        || run.TopScene != Message
            && run.Host.Scenes.FindAll<BundleErrorView>().Exists(static view => view.GetVisible());

    public static bool IsVenue(string? scene) => scene?.StartsWith("Venue_", StringComparison.Ordinal) == true;

    /// <param name="meanwhile">Called before each move.</param>
    /// <exception cref="StuckException">The goal is out of reach.</exception>
    public void PlayUntil(Func<bool> isDone, Action? meanwhile = null)
    {
        // The goal is checked first, so nothing is tapped if it is already reached.
        for (var start = Now; !isDone(); Move())
        {
            if (Now - start > LongestErrand)
                throw new StuckException($"He goes round in circles: {string.Join(", ", m_Way)}.");
            meanwhile?.Invoke();
        }
    }

    public void PlayFor(double seconds)
    {
        var end = Now + seconds;
        // The limit of PlayUntil holds here too: more than LongestErrand seconds ends in a
        // StuckException.
        PlayUntil(() => Now >= end);
    }

    private void Move()
    {
        m_FrozenGameCheck.Look();
        var screen = IsInTrouble ? "a message of trouble" : run.TopScene;
        if (screen != m_Screen)
        {
            (m_Screen, m_ScreenSince, m_Worker) = (screen, Now, null);
            m_Way.Enqueue(screen ?? "no scene");
            if (m_Way.Count > 8)
                m_Way.Dequeue();
        }
        if (Now - m_ScreenSince > (IsVenue(screen) ? LongestShift : LongestStay))
        {
            throw new StuckException(
                $"He is stuck in {screen ?? "no scene"}, after {string.Join(", ", m_Way)}. "
                + Predicament.Describe(run));
        }

        if (IsInTrouble)
            AnswerTrouble();
        else if (IsVenue(screen) && !SceneManager.Instance.IsTransitioning
            && Contexts.sharedInstance.game.isLevelStarted)
            (m_Worker ??= ShiftPlayer.For(run, Any(Enum.GetValues<Pace>())))
                .Act(run.Host.Scenes.All.First(scene => scene.Name == screen));
        else
            LeaveScreen();
        // The upper bound is exclusive: a venue gets exactly 1 step per move, other screens 1 to
        // 11.
        run.Step(chance.Next(1, IsVenue(screen) ? 2 : 12));
    }

    private void AnswerTrouble()
    {
        // Read before the tap, which may take the message away.
        var texts = string.Join(" | ", run.Texts());
        if (!run.TryTap(Any(s_WaysOutOfTrouble)))
            return;
        TroublesAnswered.Add(texts);
        // Restarts the time allowed for one screen, so trouble that keeps returning after answers
        // is limited by LongestErrand.
        m_Screen = null;
    }

    private void LeaveScreen()
    {
        switch (m_Screen)
        {
            case null:
                break;
            case GameScenes.First:
                run.TryTap("Main/Play");
                break;
            case Town:
                run.TryTap(WantsOtherLanguage ? "icon-gear" : Any("PlayButton/Play", "Venue 1"));
                break;
            case "SettingsMenu" when WantsOtherLanguage:
                run.TryTap("Language");
                break;
            case "LanguageMenu" when WantsOtherLanguage:
                // A successful tap clears the wish and adds 1 to the count. After a failed one the
                // wish stays, and the next move here draws a language again.
                WantsOtherLanguage = !run.TryTap($"{Any(s_Languages)}/Off");
                LanguagesChosen += WantsOtherLanguage ? 0 : 1;
                break;
            // After a shift the next one is offered immediately. Returns to town now and then.
            case "PooledChapterMenu" or "LevelIntro" or "InfiniteQuickPlayLevelIntro" when chance.Next(8) == 0:
                run.Press(Key.Escape);
                break;
            case "PooledChapterMenu":
                if (run.FindAll("PooledChapterMenu/Number") is { Count: > 0 } levels)
                    run.Tap(levels[chance.Next(levels.Count)]);
                break;
            case "LevelIntro" or "InfiniteQuickPlayLevelIntro":
                run.TryTap($"{m_Screen}/Play");
                break;
            case "OutOfEnergyModal":
                GetEnergy();
                break;
            case var screen when IsVenue(screen):
                // Move comes here only while the level has not started or a transition is running.
                run.TryTap("Begin");
                break;
            case "LevelPauseMenu":
                run.TryTap(chance.Next(60) == 0 ? "Quit" : "Continue");
                break;
            case "LevelQuitConfirm":
                run.TryTap(Any("LevelQuitConfirm/Quit", "Stay"));
                break;
            case "LevelOutro":
                // Only one of the two buttons is tried per move; if it cannot be tapped, the
                // middle of the screen is.
                if (!run.TryTap(Any("Way on/Continue", "Way on/Try again")))
                    run.Tap(run.Host.Display.SafeArea.Size / 2);
                break;
            case "NameEntryModal":
                run.TryTap("That's me!");
                break;
            case "CollectionsPinataScene":
                // Swipes only if there is nothing to close.
                _ = run.TryTap("icon-close") || run.TrySwipe("Stage/Fish");
                break;
            case Message:
                var texts = run.Texts();
                // Another message may lie over this one.
                if (!run.TryTap("OK"))
                    AnswerTrouble();
                else if (texts.Contains(StringManager.Instance.GetString("BundleError:Title")))
                    TroublesAnswered.Add(string.Join(" | ", texts));
                break;
            default:
                // Also leaves the settings and language menus once no other language is wanted.
                run.Press(Key.Escape);
                break;
        }
    }

    private void GetEnergy()
    {
        // Goes on only when there was no OK to tap, the screen is at rest and a refill is offered;
        // otherwise a later move looks again.
        if (run.TryTap("OutOfEnergyModal/OK") || !run.IsAtRest || !run.Sees("Refill"))
            return;
        // An impatient player always buys; any other does so half of the time and else skips 600
        // to 3599 ahead.
        if (IsImpatient || chance.Next(2) == 0)
        {
            run.TryTap("Refill");
        }
        else
        {
            run.Skip(chance.Next(600, 3600));
            run.TryTap("OutOfEnergyModal/Later");
        }
    }

    /// <summary>
    /// Each entry is equally likely. At least one is needed, since an empty list has no element 0.
    /// </summary>
    private T Any<T>(params ReadOnlySpan<T> choices) => choices[chance.Next(choices.Length)];
}
