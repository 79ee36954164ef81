using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>Everything that the player has at some time.</summary>
/// <param name="StarsSpent">Spent stars, of those that levels have given.</param>
internal sealed record Holdings(Purse Purse, int Stars, int StarsSpent, int Energy, DateTimeOffset Date)
{
    public const int FullEnergy = 30;

    public static Holdings OfNewPlayer { get; } = new(new Purse(100, 30), 0, 0, FullEnergy, default);

    /// <summary>Reads the running game.</summary>
    public static Holdings OfPlayer => new(
        Purse.OfPlayer,
        PlayerDataController.Instance.GetCurrencyBalance(7),
        CountStarsEarned() - PlayerDataController.Instance.GetCurrencyBalance(7),
        PlayerDataController.Instance.GetEnergyAmount(EnergyType.Standard, true),
        Runtime.Clock.UtcDate);

    /// <summary>Goals of a purchased venue count like stars, but pay none.</summary>
    private static int CountStarsEarned() => PlayerDataController.Instance.Player!.VenueProgressMap.Values
        .Where(static venue => !venue.unlockedRestaurantRowVenue)
        .Sum(static venue => venue.totalStarsEarned);
}
