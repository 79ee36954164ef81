/*
 * Sells energy refills and tells the game at login whether the next one is free or reduced. Refill
 * turns the requested id into a kind, reads the balance, finds the price, pays it and stores the
 * new balance. The saved flag links both calls: Describe reports it and Refill sets it. Both take
 * the price of the day from FindPromo, so the announced price and the charged one follow the same
 * rule.
 */
namespace Marrowick.Server;

internal static class EnergyCalls
{
    /// <summary>The game's second id for standard energy.</summary>
    private const int VenueEventEnergy = 2;

    /// <summary>Price of a refill in this session.</summary>
    [AddsTo(AnswerPart.Login)]
    public static LoginTerms Describe(Turn turn)
    {
        var isFree = !turn.State<EnergyState>().HasHadFreeRefill;
        return FindPromo(turn) is { } promo
            ? new LoginTerms(isFree, promo, Calendar.StartOfDay(Calendar.DayOf(turn.Now) + 1))
            : new LoginTerms(isFree);
    }

    /// <summary>Free if the player's energy is already full.</summary>
    [Call("game/player/energy/refill")]
    public static RefillAnswer Refill(Turn turn, RefillRequest request)
    {
        // Ids 0 and 2 both mean standard energy and 1 means event energy; 3 is not defined and is
        // refused.
        var kind = request.RefId == VenueEventEnergy ? EnergyKind.Standard : (EnergyKind)request.RefId;
        if (!Enum.IsDefined(kind))
            throw new RefusedException("there is no such energy");
        var energy = Energy.Read(turn, kind);
        if (energy.IsFull)
            return new RefillAnswer([], energy);

        // Both kinds share this flag, so a free refill of event energy uses it up for standard
        // energy too. The price must be found before the flag is set.
        var state = turn.State<EnergyState>();
        var costs = state.HasHadFreeRefill ? FindCosts(turn, kind) : [];
        turn.Pay(costs);
        state.HasHadFreeRefill = true;
        energy = energy with { Energy = energy.RegularEnergyCap };
        Energy.Set(turn, energy, kind);
        return new RefillAnswer(costs, energy);
    }

    /// <summary>
    /// The price of the day applies to standard energy only; event energy has its own cost id.
    /// </summary>
    private static ItemQuantity[] FindCosts(Turn turn, EnergyKind kind)
    {
        var rules = turn.Rules.Get<EnergyTable>().Constants;
        return kind == EnergyKind.Event
            ? turn.Rules.Get<CostTable>().Find(rules.EventEnergyRefillCostId)
            : FindPromo(turn) ?? turn.Rules.Get<CostTable>().Find(rules.EnergyRefillCostId);
    }

    /// <summary>Reduced price of the day; null on most days.</summary>
    private static ItemQuantity[]? FindPromo(Turn turn)
    {
        var promo = turn.Rules.Get<EnergyTable>().EnergyRefillPromo;
        return promo.Weekday == $"{Calendar.WeekdayOf(turn.Now)}"
            ? turn.Rules.Get<CostTable>().Find(promo.CostId)
            : null;
    }

    /// <param name="EnergyRefillPromoExpiration">Unix milliseconds.</param>
    internal sealed record LoginTerms(
        bool NextEnergyRefillIsFree,
        ItemQuantity[]? EnergyRefillPromoCost = null,
        long? EnergyRefillPromoExpiration = null);

    internal sealed record RefillRequest(int RefId);

    internal sealed record RefillAnswer(ItemQuantity[] Costs, EnergyBalance EnergyBalance);
}
