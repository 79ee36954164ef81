namespace Marrowick.Game.Tests;

/// <summary>
/// Checks that a deferred amount is released part by part, with one event per change.
/// </summary>
public sealed class HudDeferredCurrencyTests : GameTest
{
    private const StaticConfig.CurrencyType Coins = StaticConfig.CurrencyType.kCoins;

    [Theory]
    [InlineData(10, new[] { 7, 4, 0 })]
    [InlineData(5, new[] { 2, 0, 0 })]
    public void What_is_held_back_is_released_in_its_parts_and_never_beyond(int totalAfterSplit, int[] steps)
    {
        HudDeferredCurrency.Set(Coins, 10);
        HudDeferredCurrency.Split(Coins, 3);
        HudDeferredCurrency.Set(Coins, totalAfterSplit);
        var told = new List<int>();
        HudDeferredCurrency.OnDeferredCurrencyChanged += () => told.Add(HudDeferredCurrency.Get(Coins));

        for (var i = 0; i < 4; i++)
            HudDeferredCurrency.Remove(Coins);

        // Ten in three parts goes down by 3, 3 and the remaining 4. From 5, the second part is cut
        // to 2. The fourth removal raises no event.
        Assert.Equal(steps, told);
    }
}
