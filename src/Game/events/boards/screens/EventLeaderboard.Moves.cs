using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Animates the player's rise: a copy of the row lies over the list, which scrolls below it, and each passed row drops
/// into its new place.
/// </remarks>
public sealed partial class EventLeaderboard
{
    /// <summary>Long enough to see where the row starts, but not to take that for the new place.</summary>
    private const float SecondsBeforeMove = 0.4f;

    private const int DebugPlaces = 5;

    /// <summary>Speed of the list and the copy; 0 moves at once.</summary>
    [Authored] internal float m_ScrollSpeedPxPerSec = 1000;

    private LeaderboardUISlot? m_PlayerSlotHover;

    private CanvasTransform View => ScrollRectUtils.GetViewRect(m_ScrollRect);

    public void ScrollToPlayerPosition(bool instant) => ScrollToPosition(m_PlayerPlace, instant, null);

    /// <param name="place">Index from 0.</param>
    public void SnapScrollLeaderboardToPlace(int place)
    {
        if (place >= 0 && place < m_SlotInstances.Count)
            m_ScrollRect.MoveContentTo(ScrollRectUtils.GetCenteredAnchor(
                m_ScrollRect, m_SlotInstances[place].Transform, 0.5f, clamp: true));
    }

    /// <summary>Replays the animation.</summary>
    public void DEBUG_OnButton2Pressed()
    {
        if (m_PlayerPlace >= 0 && m_PlayerPlace + DebugPlaces < m_SlotInstances.Count)
            MovePlayerBetweenPlaces(m_PlayerPlace + DebugPlaces, m_PlayerPlace);
    }

    private void ScrollToPosition(int pos, bool instant, Action? callback)
    {
        if (pos < 0 || m_SlotInstances.Count == 0)
            return;
        var view = View.Rect.Height;
        var scrollable = ((CanvasTransform)m_SlotContainer.Transform).Rect.Height - view;
        // Without the gap below.
        var row = ((CanvasTransform)m_SlotInstances[pos].m_ContentsContainer.Transform).Rect.Height;
        var top = pos * m_SlotSize.Y;
        // The first places stay in view as long as possible.
        var way = top + row <= view ? 0 : top + (m_SlotSize.Y - view) / 2;
        // A list that is too short to scroll stays at its top.
        var target = scrollable <= 0 ? 1 : 1 - Math.Clamp(way / scrollable, 0, 1);
        if (instant || m_ScrollSpeedPxPerSec <= 0)
        {
            m_ScrollRect.SetPosition(Axis.Vertical, target);
            callback?.Invoke();
            return;
        }
        var current = m_ScrollRect.Position.Y;
        var seconds = MathF.Abs(scrollable * (current - target)) / m_ScrollSpeedPxPerSec;
        Tween.Value(() => m_ScrollRect.Position.Y, y => m_ScrollRect.SetPosition(Axis.Vertical, y), target, seconds)
            .WithEase(Ease.Linear).BoundTo(this).OnEnd(() => callback?.Invoke());
    }

    private void MovePlayerBetweenPlaces(int oldPlace, int newPlace)
    {
        var hover = m_PlayerSlotHover;
        if (hover == null)
            return;
        ScrollToPosition(oldPlace, instant: true, null);
        hover.SceneObject.IsActive = true;
        hover.SetMoving(true, immediate: true);
        hover.Transform.Position = m_SlotInstances[oldPlace].Transform.Position;
        m_SlotInstances[newPlace].SetContentsActive(false);
        for (var i = oldPlace; i > newPlace; i--)
            m_SlotInstances[i].SetContentsOffset(0, m_SlotSize.Y);
        NumberSlots();
        m_ScrollRect.Moved.Add(AdjustSlotPositionsRelativeToHoverSlot);
        new Sequence().AppendInterval(SecondsBeforeMove).BoundTo(hover).OnEnd(
            () => ScrollToPosition(newPlace, instant: false, () => Rise(hover, newPlace)));
    }

    /// <summary>Animates the rest of the way, then shows the real row again.</summary>
    private void Rise(LeaderboardUISlot hover, int newPlace)
    {
        m_ScrollRect.Moved.Remove(AdjustSlotPositionsRelativeToHoverSlot);
        if (hover == null)
            return;
        var target = m_SlotInstances[newPlace];
        var end = View.FromWorld(target.Transform.Position);
        var way = MathF.Abs(hover.Transform.LocalPosition.Y - end.Y);
        var seconds = m_ScrollSpeedPxPerSec > 0 ? way / m_ScrollSpeedPxPerSec : 0;
        hover.Transform.TweenPosition(target.Transform.Position, seconds)
            .WithEase(Ease.OutSine)
            .OnStep(() => AdjustSlotPositionsRelativeToHoverSlot(default))
            .OnEnd(() =>
            {
                target.SetContentsActive(true);
                hover.SceneObject.IsActive = false;
            });
    }

    private void AdjustSlotPositionsRelativeToHoverSlot(Vector2 position)
    {
        var hover = m_PlayerSlotHover;
        if (hover == null)
            return;
        foreach (var slot in m_SlotInstances.Where(slot => slot.IsContentsOffset))
        {
            if (slot.Transform.Position.Y < hover.Transform.Position.Y)
                slot.TweenContentsBack();
        }
        NumberSlots();
    }

    /// <summary>Each row shows the place at which it is drawn, so that the player's number changes as it rises.</summary>
    private void NumberSlots()
    {
        var left = 0;
        foreach (var (i, slot) in m_SlotInstances.Index())
        {
            left += slot.IsContentsOffset ? 1 : 0;
            slot.SetLeaderboardPlace(m_RowData[slot.IsContentsOffset ? i - 1 : i].rank);
        }
        m_PlayerSlotHover!.SetLeaderboardPlace(m_RowData[m_PlayerPlace + left].rank);
    }
}
