namespace Marrowick.Server;

/// <summary>The energy that shifts cost.</summary>
internal static class Energy
{
    private const int StandardId = 0;

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { Energy = Read(turn) };

    /// <summary>With what has come back by now.</summary>
    public static EnergyBalance Read(Turn turn)
    {
        var state = turn.State<EnergyState>();
        var given = turn.Rules.Get<NewPlayerTable>().NewPlayer;
        var balance = state.Balance ?? new EnergyBalance(given.Energy, turn.Now, given.EnergyCap);
        state.Balance = balance.At(turn.Now, turn.Rules.Get<EnergyTable>().Constants.EnergyRegenerationRatePerMin);
        return state.Balance;
    }

    /// <exception cref="RefusedException">There is too little.</exception>
    public static void Use(Turn turn, int amount)
    {
        var balance = Read(turn);
        if (balance.Energy < amount)
            throw new RefusedException("there is too little energy");
        Set(turn, balance with { Energy = balance.Energy - amount });
    }

    public static void Set(Turn turn, EnergyBalance balance) => turn.State<EnergyState>().Balance = balance;

    /// <summary>So much more comes back by itself from now on.</summary>
    public static void RaiseCap(Turn turn, int amount)
    {
        var balance = Read(turn);
        Set(turn, balance with { RegularEnergyCap = balance.RegularEnergyCap + amount });
    }

    /// <summary>It may go above what comes back by itself.</summary>
    [Grants("energy")]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity item)
    {
        if (item.RefId != StandardId)
            throw new InvalidOperationException($"No feature has the energy {item.RefId}.");
        var balance = Read(turn);
        Set(turn, balance with { Energy = balance.Energy + item.Quantity });
        return null;
    }
}
