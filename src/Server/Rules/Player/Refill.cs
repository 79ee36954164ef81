/*
 * Brings the player's energy up to the present, then fills it to the regular cap for the cost
 * listed in the rule book.
 */
namespace Marrowick.Server;

/// <summary>Energy for gems.</summary>
internal static class Refill
{
    /// <summary>Whoever has all his energy pays nothing.</summary>
    public static (PlayerRecord Player, ItemQuantity[] Costs) Buy(RuleBook rules, PlayerRecord player, long now)
    {
        var energy = player.Energy.At(now, rules.Constants.EnergyRegenerationRatePerMin);
        player = player with { Energy = energy };
        // Energy above the cap is kept rather than cut down to it, and the costs are empty.
        if (energy.Energy >= energy.RegularEnergyCap)
            return (player, []);

        var costs = rules.Costs.First(cost => cost.Id == rules.Constants.EnergyRefillCostId).Components;
        return player.CanPay(costs)
            ? (player.Pay(costs) with { Energy = energy with { Energy = energy.RegularEnergyCap } }, costs)
            : throw new RefusedException("this cannot be paid");
    }
}
