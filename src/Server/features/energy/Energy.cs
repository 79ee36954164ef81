/*
 * Keeps one balance for each energy kind and updates it on demand: Read computes the growth since
 * the last update and stores the result. Use, RaiseCap and Add start from Read and then Set a
 * changed copy, so that elapsed time is credited before the amount or the cap changes.
 */
namespace Marrowick.Server;

/// <summary>The energy that shifts cost.</summary>
internal static class Energy
{
    public const string Type = "energy";

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { Energy = Read(turn), NipEnergy = Read(turn, EnergyKind.Event) };

    /// <summary>Balance, including what has been regenerated since the last update.</summary>
    public static EnergyBalance Read(Turn turn, EnergyKind kind = EnergyKind.Standard)
    {
        var state = turn.State<EnergyState>();
        var given = turn.Rules.Get<NewPlayerTable>().NewPlayer;
        var rules = turn.Rules.Get<EnergyTable>().Constants;
        var (known, rate) = kind == EnergyKind.Event
            ? (state.EventBalance, rules.EventEnergyRegenerationRatePerMin)
            : (state.Balance, rules.EnergyRegenerationRatePerMin);
        // A kind without a saved balance starts with the new player's energy and cap. With a cap
        // of 10 and 0.5 a minute, a balance of 9 becomes 10 after four minutes, not 11, while a
        // balance of 12 stays 12.
        var balance = (known ?? new EnergyBalance(given.Energy, turn.Now, given.EnergyCap)).At(turn.Now, rate);
        Set(turn, balance, kind);
        return balance;
    }

    /// <exception cref="RefusedException">The player has too little energy.</exception>
    public static void Use(Turn turn, int amount, EnergyKind kind = EnergyKind.Standard)
    {
        var balance = Read(turn, kind);
        if (balance.Energy < amount)
            throw new RefusedException("there is too little energy");
        Set(turn, balance with { Energy = balance.Energy - amount }, kind);
    }

    public static void Set(Turn turn, EnergyBalance balance, EnergyKind kind = EnergyKind.Standard)
    {
        var state = turn.State<EnergyState>();
        if (kind == EnergyKind.Event)
            state.EventBalance = balance;
        else
            state.Balance = balance;
    }

    /// <summary>Raises the limit of regeneration for all kinds.</summary>
    public static void RaiseCap(Turn turn, int amount)
    {
        foreach (var kind in Enum.GetValues<EnergyKind>())
        {
            // Reading first credits the past minutes under the old cap; otherwise they could fill
            // the added room.
            var balance = Read(turn, kind);
            Set(turn, balance with { RegularEnergyCap = balance.RegularEnergyCap + amount }, kind);
        }
    }

    /// <summary>Adds energy, also beyond the limit of regeneration.</summary>
    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity item)
    {
        // RefId selects the kind; an undefined number throws before a balance changes.
        var kind = (EnergyKind)item.RefId;
        if (!Enum.IsDefined(kind))
            throw new InvalidOperationException($"There is no energy {item.RefId}.");
        var balance = Read(turn, kind);
        Set(turn, balance with { Energy = balance.Energy + item.Quantity }, kind);
        return null;
    }
}
