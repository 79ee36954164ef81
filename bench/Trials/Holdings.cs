using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Trials;

/// <summary>All that the player has at some time.</summary>
/// <param name="StarsSpent">Of those that his levels have brought.</param>
internal sealed record Holdings(Purse Purse, int Stars, int StarsSpent, int Energy, DateTimeOffset Date)
{
    public const int FullEnergy = 30;

    public static Holdings OfNewPlayer { get; } = new(new Purse(100, 30), 0, 0, FullEnergy, default);

    /// <summary>As the running game has it.</summary>
    public static Holdings OfPlayer => new(
        Purse.OfPlayer,
        PlayerDataController.Instance.GetCurrencyBalance(7),
        CountStarsEarned() - PlayerDataController.Instance.GetCurrencyBalance(7),
        PlayerDataController.Instance.GetEnergyAmount(EnergyType.Standard, true),
        Runtime.Clock.UtcDate);

    /// <summary>The goals of a venue that he has bought count like stars, and bring none.</summary>
    private static int CountStarsEarned() => PlayerDataController.Instance.Player!.VenueProgressMap.Values
        .Where(static venue => !venue.unlockedRestaurantRowVenue)
        .Sum(static venue => venue.totalStarsEarned);
}
