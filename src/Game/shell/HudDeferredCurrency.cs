namespace Marrowick.Game;

/// <summary>What the player has, but the counters do not show yet: it is still flying there.</summary>
public static class HudDeferredCurrency
{
    private static Dictionary<int, int> Totals => GameState.Of<Dictionary<int, int>>();

    public static void Add(int currencyType, int amount) => Totals[currencyType] = Get(currencyType) + amount;

    public static int Get(int currencyType) => Totals.GetValueOrDefault(currencyType);
}
