using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lays out the chapters of the selected venue one below the other, and names the one in view.</summary>
public sealed class ChapterMenuScroller : Component
{
    [Authored] internal ScrollView? m_ScrollRect;

    /// <summary>Holds the chapters and nothing else.</summary>
    [Authored] internal CanvasTransform? m_GridLayoutContentTransform;

    [Authored] internal Label? m_VenueText;
    [Authored] internal Label? m_ChapterText;
    [Authored] internal SceneObject? m_VenueStoreButtonPanel;
    [Authored] internal ChapterLengthPrefabMapping[] m_LevelSelectChapterNodePrefabs = [];
    [Authored] internal int m_ChapterSpacing = 25;

    /// <summary>Tells how far the bundles of the venue are, while some are still on their way.</summary>
    [Authored] internal VenueBundlesSelector? m_VenueBundlesSelector;

    private List<Chapter> m_VenueChapters = [];
    private int m_ChapterHeight;

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    /// <summary>Those of the story, or all where there is no story; by their ids.</summary>
    public static List<Chapter> GetChaptersInDisplayOrder(Venue venue)
    {
        var chapters = new List<Chapter>();
        LevelSelectionController.AddSortedStoryChapters(venue.chapters, chapters);
        return chapters.Count > 0 ? chapters : [.. venue.chapters.Values.OrderBy(static chapter => chapter.id)];
    }

    public void RebuildUI()
    {
        if (Selection.SelectedVenue is not { } venue || m_ScrollRect == null || m_GridLayoutContentTransform == null)
            return;
        m_GridLayoutContentTransform.SceneObject.DetachAndDestroyChildren();
        m_VenueChapters = GetChaptersInDisplayOrder(venue);
        PopulateChaptersPool(m_ScrollRect.Content!, m_GridLayoutContentTransform.SceneObject);
        SelectSavedOrHighestLevel();
        ScrollToSelectedChapter(m_ScrollRect);
        SetTitleText();
        if (m_VenueBundlesSelector == null)
            return;
        m_VenueBundlesSelector.SetVenueId(venue.id);
        SceneNodeView.SetActive(m_VenueBundlesSelector, !m_VenueBundlesSelector.IsRequirementSetLoaded());
    }

    /// <summary>The smallest that holds the first chapter.</summary>
    public SceneObject? LevelSelectChapterNodePrefabForVenue(List<Chapter> venueChapters)
    {
        if (venueChapters.Count == 0 || m_LevelSelectChapterNodePrefabs.Length == 0)
            return null;
        var length = venueChapters[0].GetStoryOrEpisodeLevelCount();
        var fitting = m_LevelSelectChapterNodePrefabs
            .Where(row => row.m_MaxLevels >= length)
            .MinBy(row => row.m_MaxLevels);
        if (fitting is null)
            DebugUtils.LogError($"No LevelSelectChapterNode prefab has been configured to support {length} levels!");
        return (fitting ?? m_LevelSelectChapterNodePrefabs[0]).m_LevelSelectChapterNodePrefab;
    }

    public void SetTitleText()
    {
        if (m_VenueText != null)
            m_VenueText.Text = Selection.GetSelectedVenueName();
        if (m_ChapterText != null)
            m_ChapterText.Text = Selection.GetSelectedChapterName();
    }

    /// <summary>The store sells what the chapter in view has.</summary>
    public void OnChapterSelectedFunc(Chapter? newlySelectedChapter)
    {
        if (newlySelectedChapter is not null && Selection.SelectedVenue is { } venue)
            SceneNodeView.SetActive(
                m_VenueStoreButtonPanel,
                FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore)
                    && LevelSelectionController.IsFiniteChapterUnlocked(venue.id, newlySelectedChapter.id));
    }

    public static void SelectSavedOrHighestLevel()
    {
        var saves = LocalSaveManager.Instance;
        if (saves.SelectedVenue == Selection.GetSelectedVenueId()
            && LevelSelectionController.IsFiniteLevelUnlocked(
                saves.SelectedVenue, saves.SelectedChapter, saves.SelectedLevel))
        {
            Selection.SelectChapterById(saves.SelectedChapter, defaultId: 1);
            Selection.SelectLevelById(saves.SelectedLevel, defaultId: 1);
        }
        else
        {
            Selection.SelectHighestUnlockedLevel();
        }
    }

    protected override void Created()
    {
        SceneNodeView.SetActive(m_VenueStoreButtonPanel, false);
        LevelSelectionController.OnChapterSelected += OnChapterSelectedFunc;
    }

    protected override void Started()
    {
        RebuildUI();
        OnChapterSelectedFunc(Selection.SelectedChapter);
    }

    protected override void Destroyed() => LevelSelectionController.OnChapterSelected -= OnChapterSelectedFunc;

    private void PopulateChaptersPool(CanvasTransform content, SceneObject parent)
    {
        var template = LevelSelectChapterNodePrefabForVenue(m_VenueChapters);
        if (template == null)
            return;
        m_ChapterHeight = (int)MathF.Ceiling(((CanvasTransform)template.Transform).Size.Y);
        for (var i = 0; i < m_VenueChapters.Count; i++)
        {
            var node = (CanvasTransform)template.CopyUnder(parent).Transform;
            var depth = m_ChapterSpacing + m_ChapterHeight / 2 + i * (m_ChapterHeight + m_ChapterSpacing);
            node.AnchoredPosition = node.AnchoredPosition with { Y = -depth };
        }
        content.SetSize(Axis.Vertical, m_VenueChapters.Count * (m_ChapterHeight + 2 * m_ChapterSpacing));
    }

    private void ScrollToSelectedChapter(ScrollView view)
    {
        var place = Math.Max(m_VenueChapters.IndexOf(Selection.SelectedChapter!), 0);
        var above = place * (m_ChapterHeight + m_ChapterSpacing);
        var range = view.Content!.Size.Y - view.Transform.Size.Y;
        view.SetPosition(Axis.Vertical, range > 0 ? Math.Max(1 - above / range, 0) : 1);
        PooledRect.OnScrollValueChanged(view.Position);
    }
}
