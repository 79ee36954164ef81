/*
 * Pairs the balances of currencies 1 and 2, read from the running game or added component by
 * component, for comparison and for messages.
 */
using Marrowick.Game;

namespace Marrowick.LongTests;

internal readonly record struct Purse(int Coins, int Gems)
{
    /// <summary>Reads the running game.</summary>
    public static Purse OfPlayer =>
        new(PlayerDataController.Instance.GetCurrencyBalance(1), PlayerDataController.Instance.GetCurrencyBalance(2));

    public static Purse operator +(Purse one, Purse other) => new(one.Coins + other.Coins, one.Gems + other.Gems);

    public override string ToString() => $"{Coins} coins and {Gems} pearls";
}
