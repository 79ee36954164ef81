using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the row at a requested package.</summary>
public abstract partial class AGlobalStore
{
    private const string PackagePrefix = "package:";

    /// <summary>Set when the player has scrolled the row.</summary>
    private bool m_ForceStopAutoScroll;

    private GlobalStoreSlot? m_AutoScrollBackToSlot;

    /// <summary>
    /// Called after each new stall, because the row is longer now. It moves at once, so that no stall slides away under
    /// a click.
    /// </summary>
    public void StartAutoScroll(GlobalStoreSlot slot)
    {
        if (m_ForceStopAutoScroll || !TutorialManager.Instance.AllowsAllTaps || m_ShopScrollRect == null)
            return;
        CheckForAutoScrollSlot(slot);
        var hidden = m_SlotOffset - m_ShopScrollRect.Transform.Size.X;
        if (m_AutoScrollBackToSlot != null && hidden > 0)
            m_ShopScrollRect.SetPosition(
                Axis.Horizontal, Math.Clamp(m_AutoScrollBackToSlot.Transform.LocalPosition.X / hidden, 0, 1));
    }

    public void CancelAutoscroll() => m_ForceStopAutoScroll = true;

    public void StoreScrolled(Vector2 scrollLoc) => MarkAsSeen();

    /// <summary>Clears the "new" mark of offers that come into view.</summary>
    private void MarkAsSeen()
    {
        if (m_ShopScrollRect == null)
            return;
        var view = m_ShopScrollRect.Transform;
        foreach (var slot in m_Slots.Where(static slot => slot.IsNew()))
        {
            var left = view.FromWorld(slot.Transform.Position).X - view.Rect.X;
            if (left < 0 || left + slot.Width > view.Size.X)
                continue;
            foreach (var offer in slot.Offers)
            {
                offer.MarkAsSeen();
                Manager.m_NewPackages.Remove(offer.Package?.id ?? 0);
            }
        }
    }

    /// <summary>Scrolls to a requested package and highlights it.</summary>
    public void CheckForAutoScrollSlot(GlobalStoreSlot slot)
    {
        var target = Manager.ScrollToId;
        if (target.Length == 0 || m_AutoScrollBackToSlot != null)
            return;
        _ = int.TryParse(target.Replace(PackagePrefix, ""), out var packageId);
        if (!slot.Offers.Any(offer => offer.Package is { } package && IsMeant(slot.OfferType, package, target, packageId)))
            return;
        m_AutoScrollBackToSlot = slot;
        var highlight = slot.SceneObject.FindBelow<GlobalStoreSlotHighlight>(withInactive: true);
        if (packageId > 0 && highlight != null)
            highlight.Show(true);
    }

    private static bool IsMeant(string offerType, StorePackage package, string target, int packageId)
    {
        var contents = package.reward?.contents ?? [];
        var isBank = offerType == GlobalStoreManager.Bank;
        return target switch
        {
            "coins" => isBank && contents is [{ type: AwardableItemType.Currency, refId: 1 }],
            "gold" => isBank && contents is [{ type: AwardableItemType.Currency, refId: 2 }],
            "energy" => isBank && contents is [{ type: AwardableItemType.Energy }],
            "tickets" => isBank
                && contents.Any(static item => item is { type: AwardableItemType.Currency, refId: 4 }),
            "specialBundle" or "gacha" => offerType == target,
            _ => package.id == packageId,
        };
    }
}
