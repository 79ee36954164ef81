/*
 * Listens to a purchasable component from Started until Destroyed and turns its state changes into
 * log events, for the configured boosts only.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports the purchase or use of certain boosts in a level. Belongs next to the boost's button.</summary>
public sealed class SwrveLogEventsForBoost : Component
{
    /// <summary>Null for the first one among the descendants.</summary>
    [Authored] internal PurchasableComponentView? purchasableComponentView;

    [Authored] internal bool logEvents;

    [Authored] internal int[] boostsToLogEvents = [];

    protected override void Started()
    {
        // The switch is read only here, so changing it later neither starts nor stops the reports.
        if (!logEvents)
            return;
        if (purchasableComponentView == null)
            purchasableComponentView = SceneObject.FindBelow<PurchasableComponentView>(withInactive: true);
        if (purchasableComponentView != null)
            purchasableComponentView.OnStateChanged += OnStateChanged;
    }

    protected override void Destroyed()
    {
        // Removing a handler that was never added does nothing, so this also suits a component
        // with reporting switched off.
        if (purchasableComponentView != null)
            purchasableComponentView.OnStateChanged -= OnStateChanged;
    }

    private void OnStateChanged(ItemQuantity item, string change)
    {
        // Changes without a name, unlisted items and ids that are not boosts are skipped. A change
        // "Used" of a boost named Hammer is logged as "Boost.Used_Hammer".
        if (change.Length > 0
            && boostsToLogEvents.Contains(item.refId)
            && StaticConfigController.Instance.GetBoostById(item.refId) is { } boost)
            SwrveManager.Instance.LogEvent(
                $"Boost.{change}_{StringManager.Instance.GetString(boost.locIdName)}");
    }
}
