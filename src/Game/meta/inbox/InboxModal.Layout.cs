using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Cells move closer together near the top of the list. Lengths are in list units.</remarks>
public sealed partial class InboxModal
{
    /// <summary>Extra space for the last cell, which is not covered.</summary>
    private const float kLastLetterExtraHeight = 200;
    private const float kLetterSpacingMax = 120;
    private const float kLetterSpacingMin = 50;

    /// <summary>Range of depths in which the spacing grows from its minimum to its maximum.</summary>
    private const float kCollapseYTop = 100;
    private const float kCollapseYBottom = 200;

    private const float kTopWithRoom = 30;

    /// <summary>Leaves the sender and the first line free.</summary>
    private const float kSpacingWithRoom = 54;

    private const float SecondsToMove = 0.3f;

    private float m_PrevScrollY;

    /// <summary>Spacing of a few letters. It stays, so that the others don't move away from the pointer when one goes.</summary>
    private float? m_SpacingWithRoom;

    /// <summary>A few letters lie at the top of the list, without covering each other more than necessary.</summary>
    private bool HasRoomForAll => kTopWithRoom + kLastLetterExtraHeight
        + kSpacingWithRoom * (m_Messages.Count(static cell => !cell.IsDeleting) - 1)
        <= ((CanvasTransform)m_MessageScroller.Transform).Rect.Height;

    private CanvasTransform Pile => m_MessageScroller.Content!;

    private void UpdateHeight()
    {
        var height = ((CanvasTransform)m_MessageScroller.Transform).Rect.Height;
        var count = m_Messages.Count(static cell => !cell.IsDeleting);
        var spread = MathF.Floor((height - kLastLetterExtraHeight - kCollapseYTop) / kLetterSpacingMax);
        var needed = kCollapseYBottom + kLastLetterExtraHeight + kLetterSpacingMax * spread
            + kLetterSpacingMin * (count - spread);
        Pile.SetSize(Axis.Vertical, HasRoomForAll ? height : Math.Max(height, needed));
    }

    private void UpdateLayout(bool isAnimated)
    {
        var hasRoom = HasRoomForAll;
        var height = ((CanvasTransform)m_MessageScroller.Transform).Rect.Height;
        var gaps = Math.Max(m_Messages.Count(static cell => !cell.IsDeleting) - 1, 1);
        if (hasRoom)
            m_SpacingWithRoom ??= Math.Min((height - kTopWithRoom - kLastLetterExtraHeight) / gaps, kLetterSpacingMax);
        var y = hasRoom ? -kTopWithRoom : -kCollapseYBottom;
        foreach (var cell in m_Messages.Where(static cell => !cell.IsDeleting))
        {
            var place = (CanvasTransform)cell.Transform;
            var target = place.AnchoredPosition with { Y = y };
            if (isAnimated)
                place.TweenAnchoredPosition(target, SecondsToMove).OnEnd(() => m_MessageScroller.m_CanDrag = true);
            else
                place.AnchoredPosition = target;
            var depth = -(Pile.AnchoredPosition.Y + y);
            var share = Math.Clamp((depth - kCollapseYTop) / (kCollapseYBottom - kCollapseYTop), 0, 1);
            y -= hasRoom ? m_SpacingWithRoom!.Value : kLetterSpacingMin + (kLetterSpacingMax - kLetterSpacingMin) * share;
        }
    }

    private void OnScrolled(Vector2 position)
    {
        UpdateLayout(isAnimated: false);
        if (MathF.Abs(Pile.AnchoredPosition.Y - m_PrevScrollY) < 1)
            return;
        m_PrevScrollY = Pile.AnchoredPosition.Y;
        foreach (var cell in m_Messages.Where(cell => cell != m_SelectedCell))
            cell.m_Button.Deselect();
    }
}
