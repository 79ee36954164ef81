namespace Marrowick.Game;

/// <summary>Whether a tray accepts a supply for its guest.</summary>
public enum OrderCollectorSendSupplyResult
{
    Acceptable,
    Unacceptable,

    /// <summary>The guest wants it but cannot be served now.</summary>
    CustomerBusy,

    /// <summary>It is an ingredient of something the guest wants.</summary>
    Ingredient,
}
