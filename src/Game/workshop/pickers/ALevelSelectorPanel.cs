/*
 * Lets the user narrow down a level through three dependent dropdowns and open its intro. Each
 * change runs PopulateOptions, which reads the chosen ids, rebuilds the lists, and updates the
 * button and preview from the result. The last opened selection is kept in the preferences and
 * restored at creation. Subclasses supply the preference prefix, and can limit the level types or
 * provide another selector.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selects a level by venue, chapter and number.</summary>
public abstract class ALevelSelectorPanel : Component
{
    private const string Any = "Any";

    [Authored] internal Dropdown m_VenuesDropdown = null!;
    [Authored] internal Dropdown m_ChaptersDropdown = null!;
    [Authored] internal Dropdown m_LevelsDropdown = null!;
    [Authored] internal Label m_LTEventStatusText;
    [Authored] internal Label m_LevelPreviewText;
    [Authored] internal Button m_OpenLevelIntroButton = null!;

    private LevelPathToListConverter m_LevelPathToListConverter = null!;
    private CheatLevelSelector m_Selector = null!;

    /// <summary>Prefix of the preferences that store the last selection.</summary>
    protected abstract string PreferencePrefix { get; }

    /// <summary>Empty for all types.</summary>
    protected virtual Level.LevelType[] LevelTypes => [];

    /// <summary>
    /// The order matters: AllocOptions restores from venue to level, because each list depends on
    /// the choices before it.
    /// </summary>
    private (string Key, Dropdown Dropdown)[] Choices =>
    [
        ($"{PreferencePrefix}_Venue", m_VenuesDropdown),
        ($"{PreferencePrefix}_Chapter", m_ChaptersDropdown),
        ($"{PreferencePrefix}_Level", m_LevelsDropdown),
    ];

    public void OpenLevelIntro()
    {
        // Saves positions in the lists, not ids, and only when a level is opened.
        foreach (var (key, dropdown) in Choices)
            Runtime.Preferences.SetInteger(key, dropdown.Index);
        m_Selector.NavigateToMapThenIntro(GetSelectedPathWithType());
    }

    protected override void Created()
    {
        m_LevelPathToListConverter = new LevelPathToListConverter(includesNonInfiniteLevels: true, LevelTypes);
        // Both helpers must exist before AllocOptions, which uses them through PopulateOptions.
        m_Selector = MakeSelector();
        AllocOptions();
    }

    protected override void Enabled()
    {
        foreach (var (_, dropdown) in Choices)
            dropdown.Changed.Add(PopulateOptions);
        m_OpenLevelIntroButton.Clicked.Add(OpenLevelIntro);
    }

    protected override void Disabled()
    {
        foreach (var (_, dropdown) in Choices)
            dropdown.Changed.Remove(PopulateOptions);
        m_OpenLevelIntroButton.Clicked.Remove(OpenLevelIntro);
    }

    protected virtual CheatLevelSelector MakeSelector() => new(m_LTEventStatusText, m_LevelPreviewText);

    /// <summary>
    /// Reads the id back from the option's text: "12" gives 12, while "Any" or an index outside the
    /// list gives 0.
    /// </summary>
    private static int GetSelectedId(Dropdown dropdown) =>
        int.TryParse(dropdown.Options.ElementAtOrDefault(dropdown.Index), out var id) ? id : 0;

    /// <param name="parentId">Id in the list before this one. Once it is chosen, this one begins with its first.</param>
    private static int Populate(Dropdown dropdown, List<int> ids, int selectedId, int parentId) =>
        DropdownUtils.PopulateOptions(ids, selectedId, dropdown, minSelectedIndex: parentId > 0 ? 1 : 0, Any);

    /// <summary>Updates the options, which depend on the previous selections.</summary>
    private void AllocOptions()
    {
        m_LevelPathToListConverter.AllocByVenuesConfig(StaticConfigController.Instance);
        // Fills the lists once before any saved index is applied to them.
        PopulateOptions(0);
        foreach (var (key, dropdown) in Choices)
        {
            // Negative saved values become 0. The silent setter is followed by an explicit
            // refresh, so the chapters of the restored venue are listed before the chapter index
            // is applied, and likewise for levels.
            dropdown.SetIndexWithoutNotify(Math.Max(Runtime.Preferences.GetInteger(key), 0));
            PopulateOptions(0);
        }
    }

    /// <summary>
    /// The index is ignored, because all three dropdowns share this listener and the selection is
    /// read from them directly.
    /// </summary>
    private void PopulateOptions(int index)
    {
        var selection = GetSelectedPathWithType();
        SetOptionsByLevelPath(selection.path);
        // Read again because rebuilding can move a selection, for instance when the old chapter
        // does not exist in the new venue.
        selection = GetSelectedPathWithType();
        m_OpenLevelIntroButton.IsInteractable = selection.path.IsDefined;
        m_Selector.SetLevelPreviewText(selection);
    }

    private void SetOptionsByLevelPath(LevelPath path)
    {
        var wasEnabled = IsEnabled;
        // Disabled detaches PopulateOptions from the dropdowns, so that filling them does not
        // start another refresh from within this one.
        IsEnabled = false;
        var lister = m_LevelPathToListConverter;
        // Each call returns the id now selected, which limits the next list. With venue 3 the
        // chapters start at index 1, past "Any"; with venue 0 they may stay on "Any".
        var venueId = Populate(m_VenuesDropdown, lister.ListVenueIds(), path.venueId, parentId: 0);
        var chapterId = Populate(m_ChaptersDropdown, lister.ListChapterIds(venueId), path.chapterId, venueId);
        Populate(m_LevelsDropdown, lister.ListLevelIds(venueId, chapterId), path.levelId, chapterId);
        // Restores the former value instead of true, so a panel that was off stays off.
        IsEnabled = wasEnabled;
    }

    private LevelSelection GetSelectedPathWithType()
    {
        var path = new LevelPath(
            GetSelectedId(m_VenuesDropdown), GetSelectedId(m_ChaptersDropdown), GetSelectedId(m_LevelsDropdown));
        // A path that matches no level, as when a part is still 0, is kept with the type unknown,
        // so callers get a selection either way.
        return StaticConfigController.Instance.GetLevelById(path)?.Selection
            ?? new LevelSelection(path, Level.LevelType.unknown);
    }
}
