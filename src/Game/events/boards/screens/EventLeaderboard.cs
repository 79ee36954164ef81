using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Leaderboard embedded in another screen, for an event or the selected level. It scrolls to the player and animates
/// their rise since the last visit.
/// </summary>
public sealed partial class EventLeaderboard : Component
{
    /// <summary>Whether it ranks the whole event instead of one level.</summary>
    [Authored] internal bool m_IsGlobalLeaderboard;

    [Authored] internal ScrollView m_ScrollRect = null!;

    /// <summary>Parent of the rows.</summary>
    [Authored] internal SceneObject m_SlotContainer;
    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal SceneObject m_ChangeIconPrefab;
    [Authored] internal Label m_EmptyLeaderboardLabel;
    [Authored] internal SceneObject m_ProgressSpinner;

    /// <summary>Space below the last row.</summary>
    [Authored] internal float m_PaddingBottom;
    [Authored] internal GrandPrizeView? m_GrandPrize;

    private readonly List<LeaderboardUISlot> m_SlotInstances = [];
    private LTEventInstance? m_EventInstance;
    private MarrowickLeaderboardRow[] m_RowData = [];

    /// <summary>Index of the player's row, or −1.</summary>
    private int m_PlayerPlace = -1;

    private Vector2 m_SlotSize;

    public bool HasRows => m_RowData.Length > 0;

    /// <summary>Player's last shown row index by run id.</summary>
    private static Dictionary<int, int> m_SavedPlayerPlace => GameState.Of<SavedPlaces>().ByRun;

    /// <param name="refreshCallback">Called with whether there is a leaderboard.</param>
    public void Populate(LTEventInstance eventInstance, Action<bool>? refreshCallback)
    {
        m_EventInstance = eventInstance;
        GameObjectUtils.LazySetActive(m_ProgressSpinner, true);
        PopulateGrandPrize();
        RefreshLeaderboard(forceRefresh: true, refreshCallback);
    }

    /// <summary>Sets the run of a leaderboard that is filled later, when a level is selected.</summary>
    public void SetEvent(LTEventInstance eventInstance) => m_EventInstance = eventInstance;

    /// <summary>
    /// Shows the known rows of a level until the new ones arrive. Drops the response, without a callback, when another
    /// level has been selected meanwhile.
    /// </summary>
    public void RefreshLeaderboard(bool forceRefresh, Action<bool>? refreshCallback)
    {
        if (m_EventInstance is not { } instance)
        {
            InvokeUtils.ProtectedInvoke(refreshCallback, false);
            return;
        }
        var selection = LevelSelectionController.Instance.GetLevelSelection();
        var key = new LTEventLevelKey(instance.instanceId, m_IsGlobalLeaderboard ? default : selection.path);
        var isAnswered = false;
        LTEventManager.Instance.RefreshEventLeaderboard(
            key,
            (succeeded, _) =>
            {
                isAnswered = true;
                if (!Live.Exists(this))
                    return;
                GameObjectUtils.LazySetActive(m_ProgressSpinner, false);
                if (succeeded && LevelSelectionController.Instance.GetLevelSelection() != selection)
                    return;
                if (succeeded)
                    UpdateLeaderboardWithData(LTEventManager.Instance.GetEventLeaderboard(key));
                InvokeUtils.ProtectedInvoke(refreshCallback, succeeded);
            },
            forceRefresh);
        if (isAnswered || m_IsGlobalLeaderboard || LTEventManager.Instance.GetEventLeaderboard(key) is not { } known)
            return;
        UpdateLeaderboardWithData(known);
        InvokeUtils.ProtectedInvoke(refreshCallback, true);
    }

    /// <summary>Returns 0 when the player has no rank.</summary>
    public int GetPlayerRank() => m_PlayerPlace < 0 ? 0 : m_RowData[m_PlayerPlace].rank;

    public RewardForClient? GetPlayerReward() =>
        m_PlayerPlace < 0 ? null : m_SlotInstances[m_PlayerPlace].Reward;

    public void OnRewardsButtonTapped()
    {
        if (m_EventInstance is { } instance)
            LeaderboardTierInfoModal.Open(instance);
    }

    private void PopulateGrandPrize()
    {
        if (m_GrandPrize != null)
            m_GrandPrize.Populate(m_EventInstance!);
    }

    private void UpdateLeaderboardWithData(MarrowickLeaderboardRow[]? rows)
    {
        if (rows is null || m_EventInstance is not { } instance)
            return;
        if (rows.Length > 0 && instance.IsActive(ServerTimeController.Instance.GetServerDateTime()))
            rows = OwnLeaderboardRow.AddTo(rows);
        var oldPlace = m_SavedPlayerPlace.GetValueOrDefault(instance.instanceId, -1);
        m_RowData = rows;
        GameObjectUtils.LazySetActive(m_EmptyLeaderboardLabel, rows.Length == 0);
        ClearSlots();
        CreateSlots(rows, instance);
        // Each level has places of its own.
        if (m_IsGlobalLeaderboard && oldPlace >= 0 && m_PlayerPlace >= 0 && m_PlayerPlace < oldPlace)
        {
            MovePlayerBetweenPlaces(Math.Min(oldPlace, rows.Length - 1), m_PlayerPlace);
        }
        else
        {
            m_ScrollRect.SetPosition(Axis.Vertical, 1);
            // New players see what the best win.
            if (m_PlayerPlace >= 0 && rows[m_PlayerPlace].score > 0)
                ScrollToPlayerPosition(instant: true);
        }
        m_SavedPlayerPlace[instance.instanceId] = m_PlayerPlace;
    }

    private void ClearSlots()
    {
        DebugUtils.LogCrashBreadcrumb(m_SlotInstances.Count > 0
            ? "RefreshLeaderboard.RequestEventLeaderboard clearing old slots."
            : "RefreshLeaderboard.RequestEventLeaderboard creating new slots.");
        foreach (var slot in m_SlotInstances)
            slot.SceneObject.Destroy();
        m_SlotInstances.Clear();
        if (m_PlayerSlotHover != null)
            m_PlayerSlotHover.SceneObject.Destroy();
        (m_PlayerSlotHover, m_PlayerPlace) = (null, -1);
    }

    private void CreateSlots(MarrowickLeaderboardRow[] rows, LTEventInstance instance)
    {
        if (m_SlotSize == default)
            m_SlotSize = ((CanvasTransform)m_SlotPrefab.Transform).Rect.Size;
        var content = (CanvasTransform)m_SlotContainer.Transform;
        content.SetSize(Axis.Vertical, m_PaddingBottom + m_SlotSize.Y * rows.Length);
        foreach (var (i, row) in rows.Index())
        {
            var slot = CreateSlot(m_SlotContainer, instance, row);
            slot.OnSlotIconClicked += OnSlotIconClicked;
            ((CanvasTransform)slot.Transform).AnchoredPosition = new Vector2(0, -i * m_SlotSize.Y);
            m_SlotInstances.Add(slot);
            if (!slot.IsPlayer)
                continue;
            m_PlayerPlace = i;
            m_PlayerSlotHover = CreateSlot(ScrollRectUtils.GetViewRect(m_ScrollRect).SceneObject, instance, row);
            m_PlayerSlotHover.SceneObject.IsActive = false;
        }
        content.LayOutNow();
    }

    private LeaderboardUISlot CreateSlot(SceneObject parent, LTEventInstance instance, MarrowickLeaderboardRow row)
    {
        var slot = m_SlotPrefab.CopyUnder(parent);
        slot.IsActive = true;
        var view = slot.GetComponent<LeaderboardUISlot>()!;
        view.Populate(instance, row);
        return view;
    }

    private void OnSlotIconClicked(ALeaderboardUISlot originator) =>
        LeaderboardUIChangeIcon.Open(m_ChangeIconPrefab, SceneObject, originator, OnLeaderboardUIChangeIconDismissed);

    private void OnLeaderboardUIChangeIconDismissed(bool needsRefresh)
    {
        if (needsRefresh && Live.Exists(this))
            RefreshLeaderboard(forceRefresh: true, null);
    }

    private sealed class SavedPlaces
    {
        public readonly Dictionary<int, int> ByRun = [];
    }
}
