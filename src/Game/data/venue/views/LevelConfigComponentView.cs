/*
 * Resolves the component's chapter and level ids against the selected venue, then shows the
 * level's name or selects the level on a press. View and OnClicked both go through GetLevel, which
 * relies on IsValid and GetChapter, so a missing venue, chapter or level ends in null and nothing
 * is shown or selected. IsValid is more than a query, as it can switch the object off.
 */
namespace Marrowick.Game;

/// <summary>Shows the name of a level in the selected venue, and selects it when pressed.</summary>
public sealed class LevelConfigComponentView : AConfigComponentView<LevelConfigComponent>
{
    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    /// <summary>Hides the object when the chapter has no such level.</summary>
    public bool IsValid(int levelId)
    {
        var chapter = GetChapter();
        // An unknown chapter, or no selected venue, gives false but leaves the object visible.
        if (chapter is null)
            return false;
        if (chapter.levels.ContainsKey(levelId))
            return true;
        // Only switches the object off; no method of this class switches it on again.
        SceneObject.IsActive = false;
        return false;
    }

    public Level? GetLevel() =>
        IsValid(m_Component.levelId) ? GetChapter()!.levels[m_Component.levelId] : null;

    public Chapter? GetChapter() =>
        Selection.SelectedVenue?.GetChapterWithId(m_Component.chapterId);

    public void SetLevelById(int levelId)
    {
        // An id that the chapter lacks is not stored, so the old one stays, but the check still
        // hides the object.
        if (IsValid(levelId))
            m_Component.levelId = levelId;
    }

    /// <summary>
    /// Stores both ids unchecked and does not refresh the name; they are checked when GetLevel next
    /// runs.
    /// </summary>
    public void SetLevelData(int chapterId, int levelId)
    {
        m_Component.chapterId = chapterId;
        m_Component.levelId = levelId;
    }

    protected override void View()
    {
        base.View();
        if (IsAvailable && GetLevel() is { } level)
            m_NameText.Text = level.GetLevelNameLocalized();
    }

    /// <summary>Saves the selection for the next visit too.</summary>
    protected override void OnClicked()
    {
        if (!IsAvailable || GetLevel() is not { } level)
            return;
        Selection.SelectChapterById(m_Component.chapterId);
        Selection.SelectLevelById(level.id);
        var saves = LocalSaveManager.Instance;
        // Venue and chapter come from the level's own path, not from the component's ids.
        saves.SelectedVenue = level.Path.venueId;
        saves.SelectedChapter = level.Path.chapterId;
        saves.SelectedLevel = level.id;
    }
}
