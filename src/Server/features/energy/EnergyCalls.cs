namespace Marrowick.Server;

internal static class EnergyCalls
{
    private const int StandardEnergy = 0;

    /// <summary>The same energy by another name.</summary>
    private const int VenueEventEnergy = 2;

    /// <summary>A player who has all his energy pays nothing.</summary>
    [Call("game/player/energy/refill")]
    public static RefillAnswer Refill(Turn turn, RefillRequest request)
    {
        if (request.RefId is not (StandardEnergy or VenueEventEnergy))
            throw new RefusedException("there is no such energy");
        var energy = Energy.Read(turn);
        if (energy.Energy >= energy.RegularEnergyCap)
            return new RefillAnswer([], energy);

        var costs = turn.Rules.Get<CostTable>().Find(turn.Rules.Get<EnergyTable>().Constants.EnergyRefillCostId);
        turn.Pay(costs);
        energy = energy with { Energy = energy.RegularEnergyCap };
        Energy.Set(turn, energy);
        return new RefillAnswer(costs, energy);
    }

    internal sealed record RefillRequest(int RefId);

    internal sealed record RefillAnswer(ItemQuantity[] Costs, EnergyBalance EnergyBalance);
}
