using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scrolls to a requested package, or shows once that the row can be scrolled.</summary>
public abstract partial class AGlobalStore
{
    private const float kAutoScrollDistanceInPixels = 100, kAutoScrollSpeedPixPerSecond = 100,
        kAutoScrollBackToStartSpeedScale = 10;

    /// <summary>The row stands still before players have chosen something: half a second after it is there.</summary>
    private const float SpeedScaleOfHint = 4, SecondsBeforeScroll = 0.1f;

    /// <summary>Width of the previous stall that stays visible, so that players see that the row can be scrolled.</summary>
    private const float WidthOfPrevious = 90;

    /// <summary>Seconds in which a click may still be meant for what was there before.</summary>
    private const float LateClickTime = 0.4f;

    private const string PackagePrefix = "package:";

    private Tween? m_AutoScrollSequence;

    /// <summary>Set when the player has scrolled the row.</summary>
    private bool m_ForceStopAutoScroll;

    /// <summary>Remaining seconds.</summary>
    private float m_AutoScrollDelay;

    private GlobalStoreSlot? m_AutoScrollBackToSlot;
    private bool m_AutoScrollReachedDestination;

    /// <summary>A moment after the player has seen rewards, or stalls have moved.</summary>
    private double m_LateClicksEnd = double.NegativeInfinity;

    /// <summary>Whether a click may have been meant for what was there before. It buys nothing without a question.</summary>
    internal bool IsClickUncertain => m_ShiftCount > 0 || Runtime.Clock.RealTime < m_LateClicksEnd;

    /// <summary>Called after each new stall, because the row is longer now.</summary>
    public void StartAutoScroll(GlobalStoreSlot slot)
    {
        if (m_ForceStopAutoScroll || !TutorialManager.Instance.AllowsAllTaps || m_ShopScrollRect == null)
            return;
        CheckForAutoScrollSlot(slot);
        var hidden = m_SlotOffset - m_ShopScrollRect.Transform.Size.X;
        if (hidden < kAutoScrollDistanceInPixels)
            return;
        var isLed = Manager.m_ShowedScrollOnOpen || Manager.ScrollToId.Length > 0;
        if (m_AutoScrollSequence is { IsAlive: true })
            m_AutoScrollSequence.Kill();
        else
            m_AutoScrollDelay = SecondsBeforeScroll;
        var sequence = new Sequence();
        if (m_AutoScrollDelay > 0)
            sequence.Append(Tween
                .Value(() => m_AutoScrollDelay, delay => m_AutoScrollDelay = delay, 0, m_AutoScrollDelay)
                .WithEase(Ease.Linear));
        if (isLed)
        {
            Manager.m_ShowedScrollOnOpen = true;
            // At once, while the row is still hidden.
            if (m_AutoScrollBackToSlot != null)
                m_ShopScrollRect.SetPosition(
                    Axis.Horizontal,
                    Math.Clamp((m_AutoScrollBackToSlot.Transform.LocalPosition.X - WidthOfPrevious) / hidden, 0, 1));
        }
        else
        {
            if (!m_AutoScrollReachedDestination)
                MoveTo(kAutoScrollDistanceInPixels, SpeedScaleOfHint).WithEase(Ease.OutSine)
                    .OnEnd(() => m_AutoScrollReachedDestination = true);
            MoveTo(0, kAutoScrollBackToStartSpeedScale);
        }
        m_AutoScrollSequence = sequence.OnEnd(OnAutoScrollComplete).BoundTo(this);

        Tween MoveTo(float x, float speed)
        {
            var way = Math.Abs(x - hidden * m_ShopScrollRect.Position.X);
            var move = m_ShopScrollRect.TweenPosition(
                new Vector2(Math.Clamp(x / hidden, 0, 1), 0), way / (kAutoScrollSpeedPixPerSecond * speed));
            sequence.Append(move);
            return move;
        }
    }

    public void OnAutoScrollComplete()
    {
        Manager.m_ShowedScrollOnOpen = true;
        OfferPackage();
    }

    /// <summary>Asks whether to buy the package from whose own window the player has come.</summary>
    private void OfferPackage()
    {
        if (m_AutoScrollBackToSlot == null || Manager.PackageToOffer == 0)
            return;
        var offer = m_AutoScrollBackToSlot.Offers.OfType<BundleOffer>()
            .FirstOrDefault(offer => offer.Package?.id == Manager.PackageToOffer);
        Manager.PackageToOffer = 0;
        if (offer != null && !offer.IsSoldOut
            && PlayerDataUtils.CanAffordCost(StorePackageUtils.GetCostComponents(offer.Package)))
            offer.OnPurchaseButtonPressed();
    }

    public void CancelAutoscroll()
    {
        m_ForceStopAutoScroll = Manager.m_ShowedScrollOnOpen = true;
        m_AutoScrollSequence?.Kill();
    }

    /// <summary>
    /// Whether the stalls stay where they are while the row fills up: in the large shop, unless it scrolls to a package.
    /// </summary>
    private bool StandsStill =>
        !IsICStore() && !IsPOStore() && Manager.ScrollToId.Length == 0 && TutorialManager.Instance.AllowsAllTaps;

    /// <summary>Stalls that still move are hidden: whatever players see, they can click.</summary>
    private void AllowClicks()
    {
        var isInPlace = !m_IsFilling || StandsStill;
        (m_Row.Alpha, m_Row.TakesRays) = (isInPlace ? 1 : 0, isInPlace);
    }

    private void ExpectLateClicks() => m_LateClicksEnd = Runtime.Clock.RealTime + LateClickTime;

    /// <summary>The row stands still under a click, which counts like any other.</summary>
    private void StopUnderClick()
    {
        if (m_Row.TakesRays && m_AutoScrollSequence is { IsAlive: true } && Runtime.Input.Pointer.WentDown)
            CancelAutoscroll();
    }

    public void StoreScrolled(Vector2 scrollLoc) => MarkAsSeen();

    /// <summary>Clears the "new" mark of offers that come into view.</summary>
    private void MarkAsSeen()
    {
        if (m_ShopScrollRect == null)
            return;
        var view = m_ShopScrollRect.Transform;
        var seen = new List<int>();
        foreach (var slot in m_Slots.Where(static slot => slot.IsNew()))
        {
            var left = view.FromWorld(slot.Transform.Position).X - view.Rect.X;
            if (left < 0 || left + slot.Width > view.Size.X)
                continue;
            foreach (var offer in slot.Offers)
            {
                if (offer.Package is { } package)
                    seen.Add(package.id);
            }
        }
        // Together, because each save waits for the disk.
        LocalSaveManager.Instance.MarkStorePackagesAsViewed(seen);
        Manager.m_NewPackages.ExceptWith(seen);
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
