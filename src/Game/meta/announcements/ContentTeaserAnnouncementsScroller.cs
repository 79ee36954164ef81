/*
 * Builds a vertical list with one copy of the slot prefab for each announcement, in array order.
 * Populate fills each copy through its ContentTeaserAnnouncementSlot and places it by its index
 * and measured size.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List of announcement cards. Lengths are in canvas units.</summary>
public sealed class ContentTeaserAnnouncementsScroller : Component
{
    private const float Top = 10, Left = 5, Bottom = 25;

    /// <summary>Overlap of neighbouring cards, whose pictures have transparent margins.</summary>
    private const float Overlap = 40;

    [Authored] internal SceneObject m_ScrollViewContent;
    [Authored] internal SceneObject m_SlotPrefab;

    public void Populate(AnnouncementConfig[]? announcements)
    {
        // Null, as delivered after a failed request, leaves the list as it is.
        if (announcements is null)
            return;
        var content = (CanvasTransform)m_ScrollViewContent.Transform;
        for (var i = 0; i < announcements.Length; i++)
        {
            var made = m_SlotPrefab.CopyUnder(m_ScrollViewContent);
            var (slot, size) = ((CanvasTransform)made.Transform, ((CanvasTransform)made.Transform).Rect.Size);
            // Done in the first pass because the card size is measured on a copy.
            if (i == 0)
                content.SizeDelta = content.SizeDelta with { Y = size.Y * announcements.Length + Bottom + Top };
            made.IsActive = true;
            made.FindBelow<ContentTeaserAnnouncementSlot>(withInactive: true)!.Populate(announcements[i]);
            // Positions are card centres, with y falling downwards. Cards 200 high are 160 apart,
            // so the first two lie at y = -110 and -270.
            slot.AnchoredPosition = new Vector2(size.X / 2 + Left, -Top - size.Y / 2 - i * (size.Y - Overlap));
            slot.LocalScale = Vector3.One;
        }
    }
}
