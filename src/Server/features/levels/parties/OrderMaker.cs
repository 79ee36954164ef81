namespace Marrowick.Server;

/// <summary>Creates the orders of a shift's parties, in order of arrival.</summary>
internal sealed class OrderMaker
{
    private readonly PartyTable m_Rules;
    private readonly Func<int, int> m_LevelOfSupply;
    private readonly ShuffleBag<SupplyRules> m_Dishes;
    private readonly ShuffleBag<SupplyRules> m_Activities;
    private readonly SupplyRules? m_Luggage;
    private readonly SupplyRules? m_Sleep;

    private readonly bool m_IsAllAtOnce;

    private int m_Ordered;
    private int m_Cooked;
    private int m_Rare;

    /// <param name="levelOfSupply">Returns the level of the player's upgrade by supply id.</param>
    /// <param name="isAllAtOnce">Whether guests order all their meals at once.</param>
    /// <param name="newestId">Id of the newest supply; 0 for the last on the menu.</param>
    public OrderMaker(
        PartyTable rules, Menu menu, Func<int, int> levelOfSupply, Random chance, bool isAllAtOnce, int newestId)
    {
        (m_Rules, m_LevelOfSupply, m_IsAllAtOnce) = (rules, levelOfSupply, isAllAtOnce);
        var dishes = menu.Find(SupplyRules.Dish);
        // The newest supply comes twice as often.
        m_Dishes = new ShuffleBag<SupplyRules>([.. dishes, .. FindNewest()], chance);
        m_Activities = new ShuffleBag<SupplyRules>(menu.Find(SupplyRules.Activity), chance);
        m_Luggage = menu.Find(SupplyRules.Luggage).FirstOrDefault();
        m_Sleep = menu.Find(SupplyRules.Sleep).FirstOrDefault();

        IEnumerable<SupplyRules> FindNewest() =>
            newestId == 0 ? dishes.TakeLast(1) : dishes.Where(dish => rules.Contains(dish.Id, newestId));
    }

    public Order[] Make(PartyCard card, GuestRules[] guests)
    {
        var hasRare = false;
        if (m_IsAllAtOnce)
            return
            [
                MakeOrder([.. Enumerable.Range(0, card.Orders).Select(_ => DrawDish(guests, ref hasRare))], guests),
            ];
        if (card.DrainsDispensers)
            return [MakeSingle(m_Rules.Supplies.First(supply => supply.UseOf.Order == SupplyRules.Drain), guests)];

        var hasActivity = card.HasActivity && !m_Activities.IsEmpty;
        var orders = new List<Order>();
        if (m_Luggage is not null)
        {
            // Hotel stay: luggage first, sleep last, and wishes or activities between them.
            orders.Add(MakeSingle(m_Luggage, guests));
            SupplyRules? last = null;
            for (var i = hasActivity ? 1 : 0; i < card.Orders && !m_Dishes.IsEmpty; i++)
            {
                var wish = DrawDish(guests, ref hasRare, last?.Id ?? 0);
                // The same wish again would look as if the first had not been met.
                if (wish == last)
                    break;
                orders.Add(MakeSingle(wish, guests));
                last = wish;
            }
        }
        else
        {
            for (var i = 0; i < card.Orders; i++)
            {
                // The same dish again would look as if the first had not been served.
                var last = i > 0 ? orders[^1].SupplyValues[0].SupplyId : 0;
                orders.Add(MakeMeal(guests, ref hasRare, last));
            }
        }
        if (hasActivity)
            orders.Insert(1, MakeSingle(m_Activities.Draw(static _ => true), guests));
        if (m_Sleep is not null)
            orders.Add(MakeSingle(m_Sleep, guests));
        return [.. orders];
    }

    /// <summary>Order of one dish for each guest.</summary>
    private Order MakeMeal(GuestRules[] guests, ref bool hasRare, int unlikeId)
    {
        var dishes = new List<SupplyRules>();
        foreach (var _ in guests)
        {
            var dish = DrawDish(guests, ref hasRare, unlikeId);
            // Dishes that serve themselves are ordered alone.
            if (dish.IsAutoServe)
                return MakeSingle(dish, guests);
            dishes.Add(dish);
        }
        return MakeOrder(dishes, guests);
    }

    /// <summary>Limits the cook's dishes to half of all, so that the others are ordered too.</summary>
    private SupplyRules DrawDish(GuestRules[] guests, ref bool hasRare, int unlikeId = 0)
    {
        var (isCooked, isRare) = (!guests.Any(guest => guest.AvoidsCook), !hasRare && !guests.Any(guest => guest.IsHungry));
        isCooked &= 2 * (m_Cooked + 1) <= m_Ordered + 1;
        isRare &= 4 * (m_Rare + 1) <= m_Ordered + 1;
        // A kitchen's first guest orders what is cooked there, not just a drink: the player learns it with this order.
        var isMadeOfParts = m_IsAllAtOnce && m_Ordered == 0;
        var dish = m_Dishes.Draw(dish => dish.Id != unlikeId && (isCooked || !dish.IsCooked)
            && (isRare || !dish.UseOf.Rare) && (!isMadeOfParts || dish.Composition.Length > 0));
        m_Ordered++;
        m_Cooked += dish.IsCooked ? 1 : 0;
        m_Rare += dish.UseOf.Rare ? 1 : 0;
        hasRare |= dish.UseOf.Rare;
        return dish;
    }

    private Order MakeSingle(SupplyRules supply, GuestRules[] guests)
    {
        var order = MakeOrder([supply], guests);
        return order with
        {
            OrderDelayInMilliseconds = Choose(supply.OrderDelayInMilliseconds, order.OrderDelayInMilliseconds),
            ProcessingTimeInMilliseconds =
                Choose(supply.ProcessingTimeInMilliseconds, order.ProcessingTimeInMilliseconds),
            IsSelfServe = supply.IsSelfServe,
            CharacterState = supply.IsSelfServe ? supply.CharacterState : null,
        };

        static int Choose(int own, int usual) => own > 0 ? own : usual;
    }

    private Order MakeOrder(IReadOnlyCollection<SupplyRules> supplies, GuestRules[] guests) => new(
        (int)(m_Rules.Parties.OrderDelayInMilliseconds * guests.Max(guest => guest.OrderDelayModifier)),
        (int)(m_Rules.Parties.ProcessingTimeInMilliseconds * guests.Max(guest => guest.ProcessingTimeModifier)),
        [.. supplies.Select(supply => new SupplyValue(supply.Id, PriceOf(supply)))],
        IsRemote: supplies.Any(supply => supply.IsRemoteOrder));

    /// <summary>Price of the dish; if it has none, the sum of its parts.</summary>
    private int PriceOf(SupplyRules supply) => supply.PayoutAt(m_LevelOfSupply(supply.Id)) is > 0 and var price
        ? price
        : m_Rules.Supplies.Where(part => supply.Composition.Contains(part.Id)).Sum(PriceOf);
}
