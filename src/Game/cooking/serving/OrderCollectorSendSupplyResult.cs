namespace Marrowick.Game;

/// <summary>Whether an order collector takes a supply for its guest.</summary>
public enum OrderCollectorSendSupplyResult
{
    Acceptable,
    Unacceptable,

    /// <summary>The guest wants it, but cannot be served now.</summary>
    CustomerBusy,

    /// <summary>It belongs into something that the guest wants.</summary>
    Ingredient,
}
