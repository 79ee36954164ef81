using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells how the game is used. Nothing leaves this machine: it is all in the log.</summary>
[Unbuilt("modules")]
public sealed class VeskaAppTrackingManager : ASingleton<VeskaAppTrackingManager>
{
    public void TrackEvent(string eventName) => Log.Debug($"App event {eventName}");

    /// <summary>The service behind it would send its messages to this device.</summary>
    public void RegisterDeviceToken(string registrationId) => Log.Debug("Device registered for messages");

    /// <summary>Currency that the player has earned.</summary>
    public void LogCurrencySource(StaticConfig.CurrencyType currencyType, int amount)
    {
        if (StaticConfigController.Instance.GetCurrencyById((int)currencyType) is { } currency)
            Log.Debug($"App event earn_virtual_currency {currency.name} {amount}");
    }

    /// <summary>Currency that the player has spent.</summary>
    public void LogCurrencySink(ItemQuantity cost, string itemName = "unknown")
    {
        if (cost.type == AwardableItemType.Currency
            && StaticConfigController.Instance.GetCurrencyById(cost.refId) is { } currency)
            Log.Debug($"App event spend_virtual_currency {currency.name} {itemName} {cost.quantity}");
    }
}
