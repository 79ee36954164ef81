using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the app-tracking module of milestones and currency. Without a module it does nothing.</summary>
public sealed class VeskaAppTrackingManager : ASingleton<VeskaAppTrackingManager>
{
    private IVeskaAppTracking? m_AppTracking;

    /// <summary>Once, when the modules are there.</summary>
    public void Initialize() => m_AppTracking = VudUDI.Instance.VeskaAppTracking;

    public void TrackEvent(string eventName)
    {
        if (Live.Exists(m_AppTracking))
            m_AppTracking.LogEvent(eventName);
    }

    /// <summary>The service behind it would send its messages to this device.</summary>
    public void RegisterDeviceToken(string registrationId)
    {
        if (Live.Exists(m_AppTracking))
            m_AppTracking.SetPushToken(registrationId);
    }

    /// <summary>Currency that the player has earned.</summary>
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

    /// <summary>Currency that the player has spent.</summary>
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
