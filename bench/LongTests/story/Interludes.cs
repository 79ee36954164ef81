using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>
/// Counts what a player has to see and click between the last guest of a shift and the first guest of the next one. The
/// time for loading depends on the computer and does not count: <c>bench/measure ways</c> measures it.
/// </summary>
internal sealed class Interludes
{
    /// <summary>Screens to stay in for as long as one likes. Only one click counts: that which closes them.</summary>
    private static readonly string[] s_Leisure = ["VenueStore", "ProgressModal", "MapGroupSelect", "ConversationModal"];

    private readonly GameRun m_Run;
    private readonly List<Interlude> m_All = [];
    private readonly Dictionary<string, (int Clicks, double Seconds)> m_Sums = [];
    private Interlude? m_Running;
    private string? m_Screen;
    private bool m_HasClicked;
    private double m_LastFrame;

    public Interludes(GameRun run)
    {
        m_Run = run;
        run.Stepped += Watch;
    }

    private static GameContext Level => Contexts.sharedInstance.game;

    private static bool IsClick => Runtime.Input.Touches is [{ Phase: TouchPhase.Began, IsFromWheel: false }, ..];

    private double Now => m_Run.Host.Clock.GameTime;

    /// <summary>Ignores the current interlude, because the player leaves the game.</summary>
    public void Drop() => m_Running = null;

    /// <summary>Writes a table with a row for each chapter and one for all.</summary>
    public void Write()
    {
        Console.WriteLine("\n| from the last guest to the next | times | windows | clicks | seconds | most clicks |");
        Console.WriteLine("|---|---|---|---|---|---|");
        foreach (var chapter in m_All.GroupBy(static each => each.Chapter).OrderBy(static chapter => chapter.Key))
            WriteRow($"{chapter.Key}", [.. chapter]);
        WriteRow("all", m_All);

        Console.WriteLine("\n| all of them together | clicks | seconds |");
        Console.WriteLine("|---|---|---|");
        foreach (var (screen, (clicks, seconds)) in m_Sums.OrderByDescending(static each => each.Value.Seconds))
            Console.WriteLine($"| {screen} | {clicks} | {seconds:0} |");
    }

    private static void WriteRow(string name, List<Interlude> rows)
    {
        if (rows.Count > 0)
        {
            Console.WriteLine(
                $"| {name} | {rows.Count} | {Median(static row => row.Windows)} | {Median(static row => row.Clicks)} "
                + $"| {Median(static row => row.Seconds):0} | {rows.Max(static row => row.Clicks)} |");
        }

        double Median(Func<Interlude, double> value) => rows.Select(value).Order().ElementAt(rows.Count / 2);
    }

    private void Watch()
    {
        if (m_Running is null)
        {
            if (Level.hasLevelEndDelay && LevelSelectionController.Instance.SelectedLevel is { } level)
            {
                m_Running = new Interlude { Chapter = $"{level.Path.venueId}-{level.Path.chapterId}" };
                m_LastFrame = Now;
            }
            m_Screen = m_Run.TopScene;
            return;
        }
        var hasBegun = Level.isLevelStarted && !Level.hasLevelEndDelay;
        // Once the shift has begun, he may prepare dishes for the first guests.
        if (IsClick && Pupil.Lesson is null && !hasBegun)
        {
            m_Running.Clicks += m_HasClicked && s_Leisure.Contains(m_Screen) ? 0 : 1;
            m_HasClicked = true;
        }
        var screen = m_Run.TopScene;
        Note(screen);
        // What the loading screen hides does not count.
        if (screen is not null && screen != m_Screen && SceneTransitionUI.IsComplete)
        {
            (m_Screen, m_HasClicked) = (screen, false);
            if (screen != AutoPlayer.Town && !AutoPlayer.IsVenue(screen))
                m_Running.Windows++;
        }
        if (!hasBegun || Level.GetGroup(GameMatcher.CustomerParty).Count == 0)
            return;
        m_All.Add(m_Running);
        m_Running = null;
    }

    /// <summary>Adds the time since the last frame, and its click, to what the player sees.</summary>
    private void Note(string? screen)
    {
        var name = screen is null || !SceneTransitionUI.IsComplete ? "curtain"
            : !AutoPlayer.IsVenue(screen) ? screen
            : Level.hasLevelEndDelay ? "closing time"
            : "venue";
        var passed = Runtime.Clock.IsHurried ? 0 : Now - m_LastFrame;
        m_Running!.Seconds += passed;
        var (clicks, seconds) = m_Sums.GetValueOrDefault(name);
        m_Sums[name] = (clicks + (IsClick ? 1 : 0), seconds + passed);
        m_LastFrame = Now;
    }

    private sealed class Interlude
    {
        public required string Chapter { get; init; }

        public int Windows { get; set; }

        public int Clicks { get; set; }

        public double Seconds { get; set; }
    }
}
