namespace Marrowick.Game;

/// <summary>A currency amount in the inventory has changed.</summary>
public sealed class CurrencyAmountChangedEvent(int refId) : GameEvent<CurrencyAmountChangedEvent>
{
    public readonly int RefId = refId;

    public static void Post(int refId) => new CurrencyAmountChangedEvent(refId).PostInternal(EVENT_ID);
}
