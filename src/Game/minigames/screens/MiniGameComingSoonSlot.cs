/*
 * Displays the "coming soon" entry as a slot of the progress modal.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class MiniGameComingSoonSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasTransform m_Transform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup;

    public Vector2 SlotBounds => m_Transform.Rect.Size;

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    /// <summary>
    /// Nothing is filled in; the result says whether the content is of the matching type, and null
    /// gives false.
    /// </summary>
    public bool SetContent(IProgressModalSlotContent? content) => content is MiniGamesComingSoonSlotContent;
}
