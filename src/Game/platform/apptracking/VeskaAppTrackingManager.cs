using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports milestones and currency changes. Does nothing without an app-tracking module.</summary>
public sealed class VeskaAppTrackingManager : ASingleton<VeskaAppTrackingManager>
{
    private IVeskaAppTracking? m_AppTracking;

    /// <summary>Called once after the modules have started.</summary>
    public void Initialize() => m_AppTracking = VudUDI.Instance.VeskaAppTracking;

    public void TrackEvent(string eventName)
    {
        if (Live.Exists(m_AppTracking))
            m_AppTracking.LogEvent(eventName);
    }

    /// <summary>Registers the push token of this device with the tracking service.</summary>
    public void RegisterDeviceToken(string registrationId)
    {
        if (Live.Exists(m_AppTracking))
            m_AppTracking.SetPushToken(registrationId);
    }

    /// <summary>Reports currency earned by the player.</summary>
    public void LogCurrencySource(StaticConfig.CurrencyType currencyType, int amount)
    {
        if (Live.Exists(m_AppTracking)
            && StaticConfigController.Instance is { IsConfigLoaded: true } config
            && config.GetCurrencyById((int)currencyType) is { } currency)
            m_AppTracking.LogEvent("earn_virtual_currency", new Dictionary<string, object?>
            {
                ["virtual_currency_name"] = currency.name,
                ["value"] = amount,
            });
    }

    /// <summary>Reports currency spent by the player.</summary>
    public void LogCurrencySink(ItemQuantity? cost, string itemName = "unknown")
    {
        if (Live.Exists(m_AppTracking)
            && cost?.type == AwardableItemType.Currency
            && StaticConfigController.Instance is { IsConfigLoaded: true } config
            && config.GetCurrencyById(cost.refId) is { } currency)
            m_AppTracking.LogEvent("spend_virtual_currency", new Dictionary<string, object?>
            {
                ["virtual_currency_name"] = currency.name,
                ["item_name"] = itemName,
                ["value"] = cost.quantity,
            });
    }
}
