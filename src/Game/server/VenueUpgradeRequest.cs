namespace Marrowick.Game;

/// <summary>Asks for the next level of a supply, a station or a guest's loyalty in one venue.</summary>
public sealed class VenueUpgradeRequest
{
    public enum Type
    {
        SupplyLevel = 0,
        StationLevel = 1,
        CharacterLoyaltyLevel = 2,
    }
}
