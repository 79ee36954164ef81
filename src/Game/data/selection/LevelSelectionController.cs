namespace Marrowick.Game;

/// <summary>Selected venue, chapter, level and event.</summary>
public sealed partial class LevelSelectionController : ASingleton<LevelSelectionController>
{
    private readonly IVenuesConfig m_VenuesConfig;
    private Venue? m_SelectedVenue;
    private Chapter? m_SelectedChapter;
    private Level? m_SelectedLevel;
    private Level.LevelType m_SelectedLevelType;
    private int m_SelectedLTEventInstId;

    public LevelSelectionController()
        : this(StaticConfigController.Instance) { }

    public LevelSelectionController(IVenuesConfig venuesConfig) => m_VenuesConfig = venuesConfig;

    /// <summary>Raises events on each assignment, even of the same venue.</summary>
    public Venue? SelectedVenue
    {
        get => m_SelectedVenue;
        set
        {
            var previous = m_SelectedVenue;
            m_SelectedVenue = value;
            if (value is null)
                LevelInProgress = false;
            InvokeUtils.ProtectedInvoke(OnVenueSelectedListeners, value);
            InvokeUtils.ProtectedInvoke(OnVenueChangedListeners, previous, value);
        }
    }

    public Chapter? SelectedChapter
    {
        get => m_SelectedChapter;
        set
        {
            var previous = m_SelectedChapter;
            m_SelectedChapter = value;
            InvokeUtils.ProtectedInvoke(OnChapterSelectedListeners, value);
            if (previous != value)
                InvokeUtils.ProtectedInvoke(OnVenueChapterChangedListeners, previous, value);
        }
    }

    public Level? SelectedLevel
    {
        get => m_SelectedLevel;
        set
        {
            if (m_SelectedLevel == value)
                return;
            m_SelectedLevel = value;
            SelectedLevelType = value?.type ?? Level.LevelType.unknown;
        }
    }

    /// <summary>Type under which the level is played; its own type by default.</summary>
    public Level.LevelType SelectedLevelType
    {
        get => m_SelectedLevelType;
        set
        {
            if (m_SelectedLevelType == value)
                return;
            DebugUtils.LogCrashBreadcrumb($"Selected Level Type: {value}. Was {m_SelectedLevelType}.");
            m_SelectedLevelType = value;
        }
    }

    public LTEventInstance? SelectedLTEventInstance
    {
        get => m_SelectedLTEventInstId == 0
            ? null
            : LTEventManager.Instance.GetEventInstanceWithId(m_SelectedLTEventInstId);
        set
        {
            var id = value?.instanceId ?? 0;
            if (id == m_SelectedLTEventInstId)
                return;
            var previous = SelectedLTEventInstance;
            m_SelectedLTEventInstId = id;
            // Post when such an event is deselected, too, so that counters of its currency and energy update.
            if (value is { ltEvent.type: LTEventType.nip } || value is null && previous is { ltEvent.type: LTEventType.nip })
                InvokeUtils.ProtectedInvoke(OnLTEventInstanceSelectionChangedListeners, previous, value);
        }
    }

    public LevelSelection LastLevelPlayed { get; private set; }

    /// <summary>True from the start of a level until the player leaves the venue.</summary>
    public bool LevelInProgress { get; private set; }

    public Level.LevelType PreviousFinishedLevelType { get; set; }

    /// <summary>Whether the level was chosen in the developers' level picker.</summary>
    public bool CheatSelected { get; set; }

    private bool Enabled
    {
        get
        {
            if (m_VenuesConfig.IsConfigLoaded)
                return true;
            DebugUtils.LogError("LevelSelectionController.Enabled: Could not select level, config not ready.");
            return false;
        }
    }

    /// <summary>Selects the venue and its last used chapter, or else its first. Keeps the selected level.</summary>
    public Venue? SelectVenueById(int venueId)
    {
        if (!Enabled)
            return null;
        SelectedVenue = m_VenuesConfig.GetVenueById(venueId);
        var saves = LocalSaveManager.Instance;
        var first = GetStartingChapterIdForVenue(SelectedVenue);
        // Fall back to the first chapter if the saved one no longer exists, so that no chapter of the previous venue
        // stays selected.
        SelectChapterById(venueId == saves.SelectedVenue ? saves.SelectedChapter : first, defaultId: first);
        return SelectedVenue;
    }

    /// <summary>Selects a chapter of the selected venue. Keeps the selection when neither id exists.</summary>
    public Chapter? SelectChapterById(int chapterId, int defaultId = -1)
    {
        if (!Enabled || SelectedVenue is not { } venue)
            return null;
        if (venue.chapters.TryGetValue(chapterId, out var chapter))
            return SelectedChapter = chapter;
        return defaultId >= 1 ? SelectChapterById(defaultId) : null;
    }

    /// <summary>Selects a level of the selected chapter. Keeps overridden conditions of the same level.</summary>
    public Level? SelectLevelById(int level, int defaultId = -1)
    {
        if (!Enabled || SelectedChapter is not { } chapter)
            return null;
        if (!chapter.levels.TryGetValue(level, out var found))
            return defaultId >= 1 ? SelectLevelById(defaultId) : null;
        if (SelectedLevel?.Path != found.Path)
            SelectedLevel = found;
        return SelectedLevel;
    }

    /// <summary>Clears the selection from the first unknown id downwards.</summary>
    public void SelectVenueChapterLevelByIds(int venueId, int chapterId, int levelId)
    {
        if (!Enabled || IsSelected(new LevelPath(venueId, chapterId, levelId)))
            return;
        SelectedVenue = m_VenuesConfig.GetVenueById(venueId);
        SelectedChapter = SelectedVenue?.chapters.GetValueOrDefault(chapterId);
        SelectedLevel = SelectedChapter?.levels.GetValueOrDefault(levelId);
        DebugUtils.LogCrashBreadcrumb(
            $"Selected venue={venueId} chapter={chapterId} level={levelId} type={SelectedLevelType}");
    }

    public void SelectLevelPath(LevelPath levelPath)
    {
        if (levelPath.IsDefined)
            SelectVenueChapterLevelByIds(levelPath.venueId, levelPath.chapterId, levelPath.levelId);
    }

    /// <summary>Refers to the selected venue.</summary>
    public Level? SelectHighestUnlockedLevel()
    {
        if (!Enabled || SelectedVenue is not { } venue)
            return null;
        var progress = PlayerDataController.Instance.GetVenueProgress(venue.id);
        SelectedChapter = FindHighestChapter(venue, progress);
        return SelectedChapter is { } chapter ? SelectedLevel = FindFurthestLevel(chapter, progress) : null;
    }

    /// <summary>Selects a level with conditions that replace its own.</summary>
    public void OverrideSelectedLevel(ILevelConditions levelOverride)
    {
        if (!Enabled)
            return;
        var path = levelOverride.Selection.path;
        SelectVenueChapterLevelByIds(path.venueId, path.chapterId, path.levelId);
        if (m_VenuesConfig.GetLevelById(path) is { } level)
            SelectedLevel = new Level(level, levelOverride);
    }

    public void SelectLTEventInstance(LTEventInstance? ltEventInst)
    {
        if (ltEventInst is not null)
            InfiniteQuickPlayLevelSelector.LogErrorIfInfiniteModeIsOn();
        SelectedLTEventInstance = ltEventInst;
    }

    public void DeselectLTEventInstance() => SelectedLTEventInstance = null;

    public void DeselectVenue()
    {
        CheatSelected = false;
        SelectedVenue = null;
        SelectedLTEventInstance = null;
        SelectedChapter = null;
        SelectedLevel = null;
    }

    /// <summary>Clears the selection when a screen closes, unless a level is in progress.</summary>
    public void OnVenueClosed()
    {
        if (!LevelInProgress)
            DeselectVenue();
    }

    public void StartLevel(int venue, int chapter, int level)
    {
        SelectVenueChapterLevelByIds(venue, chapter, level);
        LastLevelPlayed = new LevelSelection(venue, chapter, level, SelectedLevelType);
        LevelInProgress = true;
    }

    /// <summary>
    /// Stores the type of the finished level. After a restart of the game, uses the level from the server's response.
    /// </summary>
    public void BeforeFinishedCopySelectedType(LevelPath finishedPath = default, bool wasInfiniteType = false)
    {
        if (!LevelInProgress && finishedPath.IsDefined)
        {
            StartLevel(finishedPath.venueId, finishedPath.chapterId, finishedPath.levelId);
            if (wasInfiniteType)
                SelectedLevelType = Level.LevelType.infinite;
        }
        PreviousFinishedLevelType = SelectedLevelType;
    }

    /// <summary>
    /// Replaces the selected records by those of a new configuration, without raising events. If one no longer exists,
    /// the player leaves the venue.
    /// </summary>
    internal void SelectAnew()
    {
        if (m_SelectedVenue is null)
            return;
        var venue = m_VenuesConfig.GetVenueById(m_SelectedVenue.id);
        var chapter = m_SelectedChapter is null ? null : venue?.GetChapterWithId(m_SelectedChapter.id);
        var level = m_SelectedLevel is null ? null : m_VenuesConfig.GetLevelById(m_SelectedLevel.Path);
        var isComplete = venue is not null
            && (chapter is not null || m_SelectedChapter is null)
            && (level is not null || m_SelectedLevel is null);
        if (!isComplete)
        {
            DeselectVenue();
            return;
        }
        m_SelectedVenue = venue;
        m_SelectedChapter = chapter;
        m_SelectedLevel = level;
    }

    /// <summary>Compares the whole path, as the selected level may belong to a previous venue or chapter.</summary>
    private bool IsSelected(LevelPath path) =>
        SelectedLevel?.Path == path
        && SelectedChapter?.Path == path.chapterPath
        && SelectedVenue?.id == path.venueId;

    private static Chapter? FindHighestChapter(Venue venue, VenueProgress? progress) =>
        venue.chapters.GetValueOrDefault(VenueProgressUtils.GetHighestUnlockedChapterId(progress))
        ?? venue.chapters.GetValueOrDefault(GetStartingChapterIdForVenue(venue));

    private static Level? FindFurthestLevel(Chapter chapter, VenueProgress? progress) =>
        chapter.levels.GetValueOrDefault(progress?.chapters.GetValueOrDefault(chapter.id)?.furthestLevelUnlocked ?? 1)
        ?? chapter.levels.GetValueOrDefault(1);
}
