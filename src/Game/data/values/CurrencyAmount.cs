/*
 * Pairs an amount with a currency; without a currency it is invalid and its currency id is 0.
 */
namespace Marrowick.Game;

public readonly struct CurrencyAmount(Currency? currency, int amount)
{
    public static readonly CurrencyAmount Invalid = default;

    public readonly Currency? currency = currency;
    public readonly int amount = amount;

    public bool IsValid => currency is not null;

    public int CurrencyId => currency?.id ?? 0;
}
