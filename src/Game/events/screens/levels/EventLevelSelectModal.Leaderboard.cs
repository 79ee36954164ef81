/*
 * Loads the ranks and the leaderboard of the selected level and slides the board out when it has
 * rows. RefreshLeaderboard starts both requests, whose answers may come after the player has moved
 * on, so the callbacks first check that the screen, event or level still matches. ShowLeaderboard
 * records what is wanted and moves the board only while the panel is visible.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Leaderboard of the selected level, which slides out beside the panel.</remarks>
public partial class EventLevelSelectModal
{
    /// <summary>Player's place on the event's leaderboard; empty before the first result.</summary>
    [Authored] internal Label m_PlaceOnBoard;

    [Authored] internal EventLeaderboard m_EventLeaderboard;

    /// <summary>Part that slides.</summary>
    [Authored] internal SceneObject m_EventLeaderboardPlace;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_EventLeaderboardTransitionTime = 0.25f;

    /// <summary>Offset of the visible position from the authored, hidden one.</summary>
    [Authored] internal Vector2 m_EventLeaderboardOffset = new(-281, 0);

    /// <summary>
    /// Null until the first slide.
    /// </summary>
    private Vector3? m_EventLeaderboardOriginalPosition;
    /// <summary>
    /// Last requested state, kept even while the panel is hidden so that OnModalInComplete can
    /// apply it.
    /// </summary>
    private bool m_ShowLeaderboard;

    public void RefreshLeaderboard(bool needsRefresh)
    {
        if (m_EventInstance is not { } instance)
            return;
        RefreshRanks();
        // Captured for the callback: if the selection has changed by then, the answer belongs to
        // another level and is ignored.
        var level = m_SelectedLevelPath;
        m_EventLeaderboard.SetEvent(instance);
        m_EventLeaderboard.RefreshLeaderboard(needsRefresh, isThere =>
        {
            if (Live.Exists(this) && !m_DidDismiss && m_SelectedLevelPath == level)
                ShowLeaderboard(isThere && m_EventLeaderboard.HasRows);
        });
    }

    private protected void RefreshRanks() =>
        LTEventManager.Instance.RefreshEventLeaderboardRanks(m_EventInstance!.instanceId, OnRanks);

    /// <summary>Waits until the panel is visible.</summary>
    private protected virtual void ShowLeaderboard(bool show)
    {
        m_ShowLeaderboard = show;
        if (!m_ModalShown)
            return;
        var place = m_EventLeaderboardPlace.Transform;
        // Only the first call reads the position. A later one could find the board shown or
        // halfway through a slide and take that for the hidden place.
        var hidden = m_EventLeaderboardOriginalPosition ??= place.LocalPosition;
        m_EventLeaderboardPlace.IsActive = show;
        Slide(place, show ? new Vector3(m_EventLeaderboardOffset, 0) : hidden, show);
    }

    private protected void Slide(Transform place, Vector3 end, bool isComing) =>
        place.TweenLocalPosition(end, m_EventLeaderboardTransitionTime)
            .WithEase(isComing ? Ease.OutSine : Ease.InSine).BoundTo(this);

    private void ShowPlace(bool succeeded, LTEventLevelKey key)
    {
        // Without a row, or with a score of 0, the label is left as it is.
        if (Live.Exists(this) && LTEventManager.Instance.GetPlayerRowForEventLeaderboard(key) is { score: > 0 } row)
            m_PlaceOnBoard.Localize("EventLevelSelectModal:PlaceOnBoard", row.rank);
    }

    private void OnRanks(bool succeeded, int eventInstanceId)
    {
        // A missing event also fails the id comparison, so the nodes are updated only for the
        // event that was asked about.
        if (!Live.Exists(this) || m_DidDismiss || m_EventInstance?.instanceId != eventInstanceId)
            return;
        foreach (var node in m_LevelSelectNodes.Values)
            node.UpdateRank();
    }
}
