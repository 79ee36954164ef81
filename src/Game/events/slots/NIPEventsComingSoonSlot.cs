/*
 * Shows the "coming soon" entry as a view in the list. SetContent accepts only a
 * NIPEventsComingSoonSlotContent; for anything else, null included, it returns false and keeps the
 * content it had.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Entry of the list while no event runs.</summary>
public class NIPEventsComingSoonSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasTransform m_Transform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup = null!;

    public IProgressModalSlotContent? Content { get; private set; }

    public Vector2 SlotBounds => m_Transform.Rect.Size;

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not NIPEventsComingSoonSlotContent)
            return false;
        Content = content;
        return true;
    }
}
