using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>Records what the story's player sees, chapter by chapter.</summary>
internal sealed class Diary
{
    /// <summary>Maximum number of unrequested windows at one return to town.</summary>
    private const int MostWindows = 1;

    private const int Coins = 1, Pearls = 2, Stars = 7;

    /// <summary>
    /// Windows that belong to the story or to the player's last action: after a shift in the treasure hunt, for
    /// example, the next one is offered immediately, and the ways from an event's invitation to the event and from a
    /// result to what can be built lead through the town.
    /// </summary>
    private static readonly string[] s_Expected =
    [
        "ConversationModal", "ProgressModal", "RewardsModal", "TaskCompleteModal", "PigOpenModal", "VenueStore",
        "LevelOutro", "LevelIntro", "Cleanup", "GGWTabsView", "GGWCardsView", "InfiniteQuickPlayLevelIntro",
        "NIPEventHomeModal", "VVEEventLevelSelectModal", "MapGroupSelect", "SpendStarsModal",
        // Follows once when the player opens an event with a leaderboard.
        "NameEntryModal",
    ];

    private readonly StoryPlayer m_Player;
    private readonly HashSet<(DateTime Day, string Window)> m_Seen = [];
    private readonly List<string> m_Faults = [];
    private List<string> m_Windows = [];
    private Chapter? m_Chapter;
    private int m_Pearls;

    public Diary(StoryPlayer player)
    {
        m_Player = player;
        player.ScreenChanged += NoteScreen;
        Console.WriteLine(
            "| chapter | shifts | of them lost | minutes | coins collected | stars and coins left | least energy "
            + "| pearls spent | windows that came at a return |");
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|");
    }

    /// <summary>Null if there were never too many.</summary>
    public string? TooManyWindows => m_Faults.Count == 0 ? null : string.Join("; ", m_Faults);

    private static DateTimeOffset Now => Runtime.Clock.UtcDate;

    /// <summary>Called after each start of the game, which is a return of its own.</summary>
    public void BeginDay()
    {
        EndReturn();
        LevelConfigController.OnLevelFinishResponse += NoteShift;
    }

    public void Close()
    {
        EndReturn();
        m_Chapter?.Write();
    }

    private static int Has(int currency) => PlayerDataController.Instance.GetCurrencyBalance(currency);

    private void NoteScreen(string? before, string screen)
    {
        // Windows that the player has not requested, and that were not open before behind another one.
        if (m_Player.HasAsked || Pupil.Lesson is not null || before is null or GameScenes.First or "LevelOutro"
            || AutoPlayer.IsVenue(before) || AutoPlayer.IsVenue(screen) || screen is AutoPlayer.Town or GameScenes.First
            || s_Expected.Contains(screen) || before != AutoPlayer.Town && m_Windows.Contains(screen))
            return;
        m_Windows.Add(screen);
        // Each mini-game has its own announcement in the same window.
        if (screen != "MiniGamesIntroModal" && !m_Seen.Add((Now.Date, screen)))
            m_Faults.Add($"{screen} came twice on {Now:d MMMM}");
    }

    private void EndReturn()
    {
        if (m_Windows.Count > MostWindows)
            m_Faults.Add($"{string.Join(", ", m_Windows)} came at one return");
        m_Chapter?.Windows.Add(m_Windows);
        m_Windows = [];
    }

    private void NoteShift(LevelFinishResponse answer)
    {
        EndReturn();
        var level = answer.levelPath;
        if (m_Chapter?.Path != level.chapterPath)
        {
            m_Chapter?.Write();
            m_Chapter = new Chapter(level.chapterPath);
        }
        m_Chapter.Add(answer.winConditionsMet.Length, LevelStatsUtils.LevelStatsEntity?.levelStats.coinsCollected ?? 0);
        if (Has(Pearls) < m_Pearls)
            m_Chapter.PearlsSpent += m_Pearls - Has(Pearls);
        m_Pearls = Has(Pearls);
    }

    private sealed class Chapter(ChapterPath path)
    {
        private readonly DateTimeOffset m_Start = Now;
        private int m_Shifts, m_Lost, m_Coins, m_LeastEnergy = int.MaxValue;

        public ChapterPath Path => path;

        public int PearlsSpent { get; set; }

        /// <summary>Windows at each return.</summary>
        public List<List<string>> Windows { get; } = [];

        public void Add(int stars, int coins)
        {
            m_Shifts++;
            m_Lost += stars == 0 ? 1 : 0;
            m_Coins += coins;
            m_LeastEnergy = Math.Min(
                m_LeastEnergy, PlayerDataController.Instance.GetEnergyAmount(EnergyType.Standard, true));
        }

        public void Write() => Console.WriteLine(
            $"| {path.venueId}-{path.chapterId} | {m_Shifts} | {m_Lost} | {(Now - m_Start).TotalMinutes:0} | {m_Coins} "
            + $"| {Has(Stars)}, {Has(Coins)} | {m_LeastEnergy} | {PearlsSpent} "
            + $"| {string.Join(" ", Windows.Select(static windows => $"{windows.Count}"))} "
            + $"{string.Join(", ", Windows.SelectMany(static windows => windows).Distinct())} |");
    }
}
