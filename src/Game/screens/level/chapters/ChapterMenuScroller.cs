/*
 * Builds the chapter list of the selected venue and brings it to the right level over several
 * frames. Enabled calls RebuildUI, which creates the chapter nodes, sets up the neighbouring
 * venues and restarts the frame counter. Frame then scrolls to the top, selects a level, scrolls
 * to it, and from then on keeps the selected chapter in step with the scroll position. The sizes
 * measured while the nodes are created are the basis of all later scroll calculations, so the
 * nodes must exist before any scrolling.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the chapters of the selected venue vertically and tracks the visible one.</summary>
public sealed partial class ChapterMenuScroller : Component
{
    private const int kLevelPerRow = 5;

    [Authored] internal ScrollView m_ScrollRect;

    /// <summary>Parent of the chapters only.</summary>
    [Authored] internal CanvasTransform m_GridLayoutContentTransform;

    [Authored] internal ChapterWheel m_SpinWheel;
    [Authored] internal Label m_VenueText;
    [Authored] internal Label m_ChapterText;
    [Authored] internal SceneObject m_VenueStoreButtonPanel;
    [Authored] internal Image? m_VenueBGImage;
    [Authored] internal VenueIconsConfig? m_VenueBGImageConfig;
    [Authored] internal ChapterLengthPrefabMapping[] m_LevelSelectChapterNodePrefabs = [];
    [Authored] internal int m_ChapterSpacing = 25;

    /// <summary>Shows the download progress of the venue's bundles.</summary>
    [Authored] internal VenueBundlesSelector m_VenueBundlesSelector;

    /// <summary>Seconds to scroll past all chapters.</summary>
    [Authored] internal float m_ScrollingTime = 1;

    /// <summary>
    /// Display order, not id, decides the index: scrolling code finds a chapter by its place in
    /// this list.
    /// </summary>
    private List<Chapter> m_VenueChapters = [];
    /// <summary>
    /// Height of the template, shared by all nodes of the list.
    /// </summary>
    private int m_ChapterHeight;
    private int m_ViewportHeight;
    /// <summary>
    /// Distance the content can travel: its height less the viewport. It is zero or negative when
    /// everything fits, and ScrollToLevel then stays at the top.
    /// </summary>
    private int m_ScrollHeight;
    /// <summary>
    /// Number of the visible chapter, counted from 1. The value -1 matches no section, so the first
    /// update after a rebuild always selects a chapter and sets the title.
    /// </summary>
    private int m_ChapterSection = -1;
    /// <summary>
    /// Step of the opening sequence in Frame. RebuildUI sets it to 0, which runs the whole sequence
    /// again.
    /// </summary>
    private int m_FrameNumber;
    /// <summary>
    /// Null unless a scroll is being animated.
    /// </summary>
    private Tween? m_Scrolling;

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    /// <summary>Returns the story chapters, or all chapters if there are none, sorted by id.</summary>
    public static List<Chapter> GetChaptersInDisplayOrder(Venue venue)
    {
        var chapters = new List<Chapter>();
        LevelSelectionController.AddSortedStoryChapters(venue.chapters, chapters);
        return chapters.Count > 0 ? chapters : [.. venue.chapters.Values.OrderBy(static chapter => chapter.id)];
    }

    public void RebuildUI()
    {
        if (Selection.SelectedVenue is not { } venue)
            return;
        m_VenueChapters = GetChaptersInDisplayOrder(venue);
        PopulateChaptersPool(m_VenueChapters);
        // Hidden first, so that a venue without a picture does not keep the previous one.
        SceneNodeView.SetActive(m_VenueBGImage, false);
        if (m_VenueBGImage != null && m_VenueBGImageConfig != null && m_VenueBGImageConfig.HasVenueIcon(venue.id))
        {
            var picture = m_VenueBGImageConfig.GetVenueIcon(venue.id)!;
            (m_VenueBGImage.Sprite, m_VenueBGImage.Transform.SizeDelta) =
                (picture, picture.Size * Canvas.UnitsPerWorldUnit);
            SceneNodeView.SetActive(m_VenueBGImage, true);
        }
        ShowNeighbours(venue.id);
        m_VenueBundlesSelector.SetVenueId(venue.id);
        // The download progress is only of interest while bundles are missing.
        SceneNodeView.SetActive(m_VenueBundlesSelector, !m_VenueBundlesSelector.IsRequirementSetLoaded());
        SetTitleText();
        (m_ChapterSection, m_FrameNumber) = (-1, 0);
    }

    /// <summary>Returns the smallest template that fits the first chapter.</summary>
    public SceneObject? LevelSelectChapterNodePrefabForVenue(List<Chapter> venueChapters)
    {
        if (venueChapters.Count == 0 || m_LevelSelectChapterNodePrefabs.Length == 0)
            return null;
        // The first chapter decides for the whole list. If it has 12 levels and there are
        // templates for 10 and 15, all chapters get the one for 15.
        var length = venueChapters[0].GetStoryOrEpisodeLevelCount();
        var fitting = m_LevelSelectChapterNodePrefabs
            .Where(row => row.m_MaxLevels >= length)
            .MinBy(row => row.m_MaxLevels);
        if (fitting is null)
            DebugUtils.LogError($"No LevelSelectChapterNode prefab has been configured to support {length} levels!");
        // If no template is large enough, the first configured one is used after the error is
        // logged.
        return (fitting ?? m_LevelSelectChapterNodePrefabs[0]).m_LevelSelectChapterNodePrefab;
    }

    public void SetTitleText()
    {
        m_VenueText.Text = Selection.GetSelectedVenueName();
        m_ChapterText.Text = Selection.GetSelectedChapterName();
    }

    /// <summary>Shows the venue store's button if the visible chapter is unlocked.</summary>
    public void OnChapterSelectedFunc(Chapter? newlySelectedChapter)
    {
        // Without a chapter or venue, the button keeps its present state, which is hidden from
        // Created on.
        if (newlySelectedChapter is not null && Selection.SelectedVenue is { } venue)
            SceneNodeView.SetActive(
                m_VenueStoreButtonPanel,
                FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore)
                    && LevelSelectionController.IsFiniteChapterUnlocked(venue.id, newlySelectedChapter.id));
    }

    /// <summary>
    /// The saved level counts only if it belongs to the selected venue and is unlocked. Otherwise
    /// the highest unlocked level is selected.
    /// </summary>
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

    protected override void Created() => SceneNodeView.SetActive(m_VenueStoreButtonPanel, false);

    protected override void Enabled()
    {
        LevelSelectionController.OnChapterSelected += OnChapterSelectedFunc;
        // The event reports only later selections, so the chapter already selected is handled
        // here.
        OnChapterSelectedFunc(Selection.SelectedChapter);
        RebuildUI();
    }

    protected override void Disabled()
    {
        // The event is static and would otherwise keep calling this component after it is
        // disabled.
        LevelSelectionController.OnChapterSelected -= OnChapterSelectedFunc;
        ForgetNeighbours();
    }

    /// <summary>Delays the layout by a frame, until the view knows its size.</summary>
    protected override void Frame()
    {
        // The counter stands still until the configuration is loaded, so no step of the sequence
        // is skipped.
        if (!StaticConfigController.Instance.IsConfigLoaded)
            return;
        switch (m_FrameNumber++)
        {
            case 1:
                SetScrollPosition(1);
                break;
            case 2:
                // Has to come before the next step, which reads the selected chapter and level to
                // find its target.
                SelectSavedOrHighestLevel();
                break;
            case 3:
                StartInitialScrolling();
                break;
            // While a level's intro is open, the list may still move, for example when the window is resized. That
            // must not change the selected chapter.
            case > 3 when m_Scrolling is null && !ChapterMenuCloser.IsRequestInFlight()
                && SceneManager.Instance.IsTopLoadedScene(ScenePaths.kChapterMenu):
                UpdateChapterWheel();
                break;
        }
    }

    private void PopulateChaptersPool(List<Chapter> venueChapters)
    {
        var parent = m_GridLayoutContentTransform.SceneObject;
        // Clears the nodes of the previous build, which would otherwise remain beneath the new
        // ones.
        parent.DetachAndDestroyChildren();
        var template = LevelSelectChapterNodePrefabForVenue(venueChapters);
        if (template == null)
            return;
        m_ChapterHeight = (int)MathF.Ceiling(((CanvasTransform)template.Transform).Size.Y);
        for (var i = 0; i < venueChapters.Count; i++)
        {
            var node = (CanvasTransform)template.CopyUnder(parent).Transform;
            // Depth of the node's middle, after one spacing at the top. With a height of 800 and a
            // spacing of 25, the nodes lie at 425, 1250 and 2075.
            var depth = m_ChapterSpacing + m_ChapterHeight / 2 + i * (m_ChapterHeight + m_ChapterSpacing);
            node.AnchoredPosition = node.AnchoredPosition with { Y = -depth };
        }
        // Reserves two spacings per chapter although the nodes are one apart, which leaves room
        // below the last. Three chapters of 800 take 2550, while the last node ends at 2475.
        var height = venueChapters.Count * (m_ChapterHeight + 2 * m_ChapterSpacing);
        m_ViewportHeight = (int)MathF.Ceiling(m_ScrollRect.Transform.Size.Y);
        m_ScrollHeight = height - m_ViewportHeight;
        m_ScrollRect.Content!.SetSize(Axis.Vertical, height);
    }
}
