namespace Marrowick.Game;

/// <summary>What the player has chosen to play.</summary>
public sealed partial class LevelSelectionController : ASingleton<LevelSelectionController>
{
    public static readonly Func<Chapter, bool> IsStoryChapterTypeFunc = chapter => chapter.type == ChapterType.Story;

    private readonly IVenuesConfig m_VenuesConfig;
    private Venue? m_SelectedVenue;
    private Chapter? m_SelectedChapter;
    private Level? m_SelectedLevel;
    private Level.LevelType m_SelectedLevelType;

    public LevelSelectionController()
        : this(StaticConfigController.Instance) { }

    public LevelSelectionController(IVenuesConfig venuesConfig) => m_VenuesConfig = venuesConfig;

    public Venue? SelectedVenue { get => m_SelectedVenue; set => m_SelectedVenue = value; }

    public Chapter? SelectedChapter { get => m_SelectedChapter; set => m_SelectedChapter = value; }

    public Level? SelectedLevel { get => m_SelectedLevel; set => m_SelectedLevel = value; }

    public Level.LevelType SelectedLevelType { get => m_SelectedLevelType; set => m_SelectedLevelType = value; }

    /// <summary>The level last started.</summary>
    public LevelSelection LastLevelPlayed { get; private set; }

    /// <summary>From a level's start until its venue is left.</summary>
    public bool LevelInProgress { get; private set; }

    public Level.LevelType PreviousFinishedLevelType { get; set; }

    /// <summary>Chosen through the developers' level picker.</summary>
    public bool CheatSelected { get; set; }
}
