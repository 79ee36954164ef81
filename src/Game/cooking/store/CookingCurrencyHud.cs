/*
 * Opens the truck buck window or the global store when a plus button is pressed, unless the
 * cooking store is busy with a purchase; the tap sound plays in either case.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Currency counters of the cooking store. Their plus buttons lead to ways to get more.</summary>
public sealed class CookingCurrencyHud : Component
{
    private static bool IsPurchasing
    {
        get
        {
            // Without an open store there is no purchase to wait for, so the buttons work.
            var store = CookingStore.Instance;
            return store != null && store.IsPurchasing;
        }
    }

    public void OnGetMoreTruckBucksButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        if (!IsPurchasing)
            CookEventTruckBuckInfoModal.Open(0, null);
    }

    public void OnGetMoreGemsButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        if (!IsPurchasing)
            GlobalStoreManager.Instance.OpenGlobalStore("");
    }
}
