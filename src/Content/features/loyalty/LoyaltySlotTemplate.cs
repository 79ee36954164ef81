/*
 * Builds the template for one venue's row in the journal and stores it in the bundle. Make lays
 * out the root, then AddOpen and AddLocked each fill a layer over the same area, one for an
 * unlocked venue and one for a locked one. Both hand their objects to the one slot component,
 * which has to be on the root before they run. The backgrounds and the venue icon lie outside the
 * two layers, so they serve either state.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Loyalty card of a guest for one venue, in the guest's journal. Its origin is the upper left corner.
/// </summary>
internal sealed class LoyaltySlotTemplate(LibraryParts parts)
{
    private const float Width = 434, Height = 142;

    public SceneObject Make()
    {
        var root = Pane.Template("VenueLoyaltySlot", parts.Kit, Width, Height);
        root.Transform.Pivot = new Vector2(0, 1);
        // Leaves 12 free on the left and right, 4 above and 16 below within the 434 by 142 of the
        // template.
        var all = root.Part("All", new Rect(12, 4, 410, 122));
        var slot = root.Object.AddComponent<NewCharacterLibraryVenueLoyaltySlot>();
        var art = all.With(parts.Art);
        slot.m_Backgrounds =
        [
            .. new[] { "plain", "mint", "sky", "lilac", "gold" }.Select(look => art.Picture($"row-{look}", 0, 0).SceneObject),
        ];
        AddOpen(all, slot);
        AddLocked(all, slot);
        // Its centre at 52, 61 is also the centre of the well in AddLocked, so the two have to
        // move together.
        slot.m_VenueIcon = LibraryParts.Picture(all, new Rect(8, 17, 88, 88));
        slot.m_VenueIconsConfig = parts.VenueIcons;
        return parts.Bundle.Add(root.Object.Name, root.Object);
    }

    private void AddOpen(Pane all, NewCharacterLibraryVenueLoyaltySlot slot)
    {
        var open = all.Layer("Open");
        slot.m_unlockedContent = open.Object;
        slot.m_VenueTitleUnlocked =
            open.Label("Nell’s Diner", TextStyle.Number.Left, new Rect(118, 10, 206, 40));
        slot.m_ProgressBar = parts.StampBar(open, 142, 82);
        slot.m_ProgressBar.m_Price = open.Label("", TextStyle.Caption.Right, new Rect(326, 10, 74, 40));
        open.AsButton().Clicked.Calls(slot, s => s.OnSlotPressed);
        slot.m_Animator = open.Object.AddComponent<Animator>();
        var clips = new AnimatorData().AddState("idle", new ClipDraft(open.Object).Finish(100));
        // Levels 2 to 5 are the ones with a price in LoyaltyTables. The array counts from 0, so
        // level 2 takes entry 1, and StampBar has to supply at least five stamps.
        for (var level = 2; level <= 5; level++)
        {
            // The stamp comes down like a real one.
            var stamp = slot.m_ProgressBar.m_UpgradeCompleteStamps[level - 1];
            // The stamp is opaque at 160, before it lands at 200 and springs back.
            clips.AddState($"stamp_{level}_acquired", new ClipDraft(open.Object)
                .Scale(stamp, (0, 3), (200, 0.9f), (320, 1.08f), (420, 1))
                .Fade(stamp, (0, 0), (160, 1)).Finish());
        }
        slot.m_Animator.Data = parts.Bundle.Add("loyalty_slot_clips", clips);
    }

    private void AddLocked(Pane all, NewCharacterLibraryVenueLoyaltySlot slot)
    {
        var locked = all.Layer("Locked");
        slot.m_lockedContent = locked.Object;
        locked.With(parts.Art).Picture("row-locked", 0, 0);
        slot.m_VenueTitleLocked = locked.Label(
            "Nell’s Diner", TextStyle.Number.Left.In(Palette.Plum), new Rect(118, 10, 280, 40));
        locked.Picture("icon-lock", 136, 82, 0.7f);
        slot.m_RequiredHeartsText = locked.Label(
            "Loyalty card: 36 of 60 hearts here", TextStyle.Small.In(Palette.Plum), new Rect(160, 52, 244, 62));

        // Socket that fills with hearts.
        var well = locked.Part("Well", new Rect(0, 0, 104, 122));
        slot.m_VenueIconBg = well.Transform;
        // Mask and fill are both fixed at their lower left corners. When the height of the mask
        // changes, its upper edge moves while the fill stays still and is cut off. With 36 of 60
        // hearts, a mask about 73 high out of 122 would show the lower 60%.
        var mask = well.Part("Hearts", new Rect(0, 0, 104, 122));
        (mask.Transform.AnchorMin, mask.Transform.AnchorMax, mask.Transform.Pivot) = (default, default, default);
        mask.Transform.AnchoredPosition = Vector2.Zero;
        mask.Object.AddComponent<ClipRectangle>();
        var fill = mask.Part("Fill", new Rect(0, 0, 104, 122));
        (fill.Transform.AnchorMin, fill.Transform.AnchorMax, fill.Transform.Pivot) = (default, default, default);
        fill.Transform.AnchoredPosition = Vector2.Zero;
        fill.Fill("sheet").Colour = Palette.Coral.WithAlpha(0.55f);
        slot.m_HeartFillMask = mask.Transform;
        locked.AsButton().Clicked.Calls(slot, s => s.OnLockedSlotPressed);
    }
}
