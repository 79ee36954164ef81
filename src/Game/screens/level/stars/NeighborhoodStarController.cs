using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Stars of the town's districts, each of which has its own. Tracks the district of the selected level.
/// </summary>
public sealed class NeighborhoodStarController : ASingleton<NeighborhoodStarController>
{
    private const int Deselected = -1;
    private const int NoEvent = -2;

    [Authored] internal int m_NumNeighborhoods;

    private int m_OverrideNeighborhoodId;
    private int m_SelectedNeighborhoodId;

    public NeighborhoodStarController()
    {
        // The content build creates an instance too, without a running game.
        if (!Runtime.IsRunning)
            return;
        LevelSelectionController.OnVenueSelected += SetSelectedNeighborhoodId;
        LevelSelectionController.OnChapterSelected += SetSelectedProjectPointId;
        LevelConfigController.OnLevelInitResponse += SetSelectedIds;
        if (Selection.SelectedVenue is { } venue)
            SetSelectedNeighborhoodId(venue);
        if (Selection.SelectedChapter is { } chapter)
            SetSelectedProjectPointId(chapter);
    }

    /// <summary>Number of districts. New listeners are called at once with the current value.</summary>
    public static event Action<int> OnSetNumNeighborhoods
    {
        add
        {
            var listeners = GameState.Of<Listeners>();
            listeners.NumSet = listeners.NumSet - value + value;
            if (InstanceOrNull is { } controller)
                InvokeUtils.ProtectedInvoke(value, controller.m_NumNeighborhoods);
        }
        remove => GameState.Of<Listeners>().NumSet -= value;
    }

    /// <summary>Number of districts for which star counters are shown.</summary>
    public int NumNeighborhoods
    {
        get => m_NumNeighborhoods;
        set
        {
            m_NumNeighborhoods = value;
            InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().NumSet, value);
        }
    }

    public int SelectedNeighborhoodId =>
        m_OverrideNeighborhoodId >= 1 ? m_OverrideNeighborhoodId : m_SelectedNeighborhoodId;

    /// <summary>−1 when the selected level earns event points instead.</summary>
    public int SelectedStarNeighborhoodId => IsProjectPointSelected() ? -1 : SelectedNeighborhoodId;

    /// <summary>Event whose points the selected chapter earns; below 1 for none.</summary>
    public int SelectedProjectPointId { get; private set; }

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    public bool IsProjectPointSelected() => SelectedProjectPointId > 0;

    /// <summary>Overrides the district until the player leaves the venue. 0 removes the override.</summary>
    public void SetOverrideNeighborhoodId(int overrideNeighborhoodId) =>
        m_OverrideNeighborhoodId = overrideNeighborhoodId;

    public void SetSelectedNeighborhoodId(Venue? venue)
    {
        m_SelectedNeighborhoodId = venue?.neighborhoodId ?? Deselected;
        if (venue is null)
            m_OverrideNeighborhoodId = 0;
    }

    public void SetSelectedProjectPointId(Chapter? chapter) =>
        SelectedProjectPointId = chapter is null
            ? Deselected
            : LTEventManager.Instance.FindFirstEventInstanceWithChapterPath(chapter.Path, LTEventType.nip)?.eventId
            ?? NoEvent;

    /// <summary>Updates the ids. A response for a venue other than the selected one is ignored.</summary>
    public void SetSelectedIds(LevelInitResponse? response)
    {
        if (response?.Selection.path is not { } path
            || Selection is not { SelectedVenue: { } venue, SelectedChapter: { } chapter }
            || path.venueId != venue.id)
            return;
        SetSelectedNeighborhoodId(venue);
        if (path.chapterPath == chapter.Path)
            SetSelectedProjectPointId(chapter);
    }

    /// <summary>Returns 0 for an unknown venue.</summary>
    public static int GetNeighborhoodIdForLevelSelection(LevelSelection levelSelection) =>
        levelSelection.type == Level.LevelType.infinite
            ? InfiniteQuickPlayLevelSelector.GetNeighborhoodId()
            : StaticConfigController.Instance.GetVenueById(levelSelection.path.venueId)?.neighborhoodId ?? 0;

    public override void Destroy()
    {
        LevelSelectionController.OnVenueSelected -= SetSelectedNeighborhoodId;
        LevelSelectionController.OnChapterSelected -= SetSelectedProjectPointId;
        LevelConfigController.OnLevelInitResponse -= SetSelectedIds;
        base.Destroy();
    }

    private sealed class Listeners
    {
        public Action<int>? NumSet;
    }
}
