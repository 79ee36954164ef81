/*
 * Adds to a shop card what daily deals need: a look for free deals, local purchase counts that
 * trigger tracking events, and marking as purchased when the same package is bought elsewhere.
 * Created subscribes to the static purchase event and Destroyed ends that subscription; in
 * between, OnPackagePurchased compares responses with the card's Package. PurchaseComplete runs
 * the base handling first and then the counters, which live in LocalSaveManager and so are shared
 * by the cards.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public class DailyDealOffer : GlobalStoreOfferSlot
{
    public const string kNumTimesFreeGemsCollectedKey = "num_times_free_gems_collected_daily_deals";

    private const string PurchasesKey = "dailyDealsPurchasedForAppTracking";

    [Authored] internal SceneObject? m_LockedContainer;

    /// <summary>Shown on the button of a free deal.</summary>
    [Authored] internal SceneObject? m_FreeContainer;

    /// <summary>Hides the timer of a deal that ends together with all others.</summary>
    public void SetDailyDealRollOverTime(long time)
    {
        if (m_ItemExpiryTimer != null && m_ItemExpiryTimer.EndDate >= time)
            m_ItemExpiryTimer.Stop();
    }

    /// <summary>Reports the tenth and thirtieth collection of free pearls.</summary>
    public void TriggerCPEEventIfApplicable()
    {
        if (!StorePackageUtils.IsFreePackage(Package))
            return;
        foreach (var item in Package?.reward?.contents ?? [])
        {
            if (item.GetItemQuantity().GetCurrency()?.id != (int)StaticConfig.CurrencyType.kGold)
                continue;
            // Counts per pearl item, not per purchase: a free package with two such items raises
            // the count by two, unless the first reaches 10 or 30 and ends the loop.
            var milestone = Count(kNumTimesFreeGemsCollectedKey);
            if (milestone is not (10 or 30))
                continue;
            VeskaAppTrackingManager.Instance.TrackEvent($"CPE_ClaimDailyGems_{milestone}x");
            return;
        }
    }

    public override void PurchaseComplete(IReadOnlyList<ItemQuantity> rewards)
    {
        base.PurchaseComplete(rewards);
        // The count goes up by one with each purchase, so the event is sent at the third and not
        // again at the fourth.
        if (Count(PurchasesKey) == 3)
            VeskaAppTrackingManager.Instance.TrackEvent("3_daily_deals");
        TriggerCPEEventIfApplicable();
    }

    public override void Populate(
        StorePackage? package, string tileName, int venueId, string iconTag, Action<bool>? onComplete)
    {
        base.Populate(package, tileName, venueId, iconTag, onComplete);
        SceneNodeView.SetActive(m_FreeContainer, StorePackageUtils.IsFreePackage(package));
        // Must follow base.Populate, which resets the purchased state. The list pattern matches
        // exactly one content, so a bundle of an owned skin and something else is not marked here.
        if (package?.reward is { contents: [{ type: AwardableItemType.CharacterSkin } skin] }
            && PlayerDataUtils.AreAnyNonConsumablesAlreadyOwned(skin))
            Purchased();
    }

    protected override void Created() => StoreHttpController.OnStorePurchasePackage += OnPackagePurchased;

    protected override void Started()
    {
        base.Started();
        SceneNodeView.SetActive(m_LockedContainer, false);
    }

    protected override void Destroyed() => StoreHttpController.OnStorePurchasePackage -= OnPackagePurchased;

    /// <summary>
    /// Handles purchases made elsewhere: the store for missing currency sells the same deals while this card lies below
    /// it.
    /// </summary>
    private void OnPackagePurchased(StorePurchasePackageResponse response)
    {
        if (response.Request is StorePurchasePackageRequest { StorePackageId: var id } && id == Package?.id)
            Purchased();
    }

    private static int Count(string key)
    {
        var settings = LocalSaveManager.Instance;
        // A missing key reads as 0, so the first call stores and returns 1.
        var count = settings.GetIntValue(key, 0) + 1;
        settings.SetIntValue(key, count);
        return count;
    }
}
