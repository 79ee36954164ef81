/*
 * Keeps a party's bill as pending earnings on the customer, and derives tips, hearts and tokens
 * from the bill, the guests and their happiness. Supply prices raise the bill through
 * AddPendingEarningsForSupply. MultiplyBaseEarnings adds the tip, which is a share of the bill at
 * that moment, so it must come after the prices and only once. AddCustomerPendingHeartsLoot and
 * AddCustomerTokenLoot create loot, while the Predict methods only return amounts. Happiness
 * enters as a fraction from 0 to 1.
 */
namespace Marrowick.Game;

// Earnings accumulate while a party is served. When it leaves, the tip is added and everything becomes loot.
public static partial class CustomerUtils
{
    private const float FullHappiness = 100;

    /// <summary>
    /// A customer without the component counts as having 0, so the first amount creates it.
    /// </summary>
    public static void AddPendingEarnings(GameEntity customer, int earnings) =>
        customer.ReplaceCustomerPendingEarnings(GetPendingEarnings(customer) + earnings);

    /// <summary>Adds the price to the first guest's bill.</summary>
    public static void AddPendingEarnings(List<GameEntity> customers, Supply? supply) =>
        AddPendingEarningsForSupply(customers.FirstOrDefault(), supply);

    public static void AddPendingEarningsForSupply(GameEntity? customer, Supply? supply)
    {
        if (customer is not null && supply is not null)
            AddPendingEarnings(
                customer, BriskoModeUtils.MultiplySupplyPayoutInCookingLevel(GetSupplyValue(customer, supply)));
    }

    /// <summary>
    /// Only raises the bill: with a minimum of 50, 30 becomes 50 and 80 stays.
    /// </summary>
    public static void SetPendingEarningsAtLeast(GameEntity customer, int minimum)
    {
        if (GetPendingEarnings(customer) < minimum)
            customer.ReplaceCustomerPendingEarnings(minimum);
    }

    public static int GetPendingEarnings(GameEntity customer) =>
        customer.hasCustomerPendingEarnings ? customer.customerPendingEarnings.lootQuantity : 0;

    /// <summary>Returns the price from the order, or the usual price if the supply was not ordered.</summary>
    public static int GetSupplyValue(GameEntity customer, Supply supply) =>
        CustomerStationUtils.GetPartyOrder(customer) is { } order && order.TryGetSupplyValue(supply.id, out var value)
            ? value
            : PlayerDataController.Instance.GetSupplyLevelPayout(supply.id);

    /// <summary>Treats the party as having received everything it would ever order.</summary>
    public static void Satisfy(GameEntity customer, GameContext context)
    {
        // A party that is leaving or has checked out is left alone, so its bill does not grow any
        // more.
        if (IsInLeavingState(customer) || customer.isCheckedOut)
            return;
        EntityHappinessUtils.SetAtLeast(customer, FullHappiness, context, playAnim: true);
        // If the coin meter takes the fill, neither the prices nor the state are changed here.
        if (CoinMeterUtils.TryFill(customer))
            return;
        var undelivered = new List<Supply>();
        AppendUndeliveredRequests(customer, context, undelivered);
        foreach (var supply in undelivered)
            AddPendingEarningsForSupply(customer, supply);
        // A party that is already processing keeps its state instead of starting to consume again.
        if (!IsInProcessingState(customer))
            customer.ReplaceCustomerState(CustomerState.Consuming);
    }

    public static float CalculateRewardFractionForHappiness(GameEntity customer, GameContext context) =>
        Math.Clamp(EntityHappinessUtils.GetHappinessPercentForCustomer(customer, context, 0) / FullHappiness, 0, 1);

    /// <summary>Returns the tip. Halves are rounded to the nearest even number.</summary>
    public static int CalculateTips(GameEntity customer, GameContext context)
    {
        var members = MembersOf(customer);
        // Without members the average below would divide by 0.
        if (members.Length == 0)
            return 0;
        // Guests tipping 10 and 20 percent average 0.15; on a bill of 200 at 80 percent happiness
        // that is 0.15 * 200 * 0.8 = 24.
        var rate = members.Aggregate(0f, (sum, member) => sum + member.tipPercent / 100f) / members.Length;
        return (int)MathF.Round(
            rate * GetPendingEarnings(customer) * CalculateRewardFractionForHappiness(customer, context));
    }

    /// <summary>Adds the tip to the bill.</summary>
    public static void MultiplyBaseEarnings(GameEntity customer, GameContext context) =>
        AddPendingEarnings(customer, CalculateTips(customer, context));

    public static bool CanHeartsBeEarnedForLevel() =>
        WinConditionUtils.GetWinConditionsForLevel(LevelSelectionController.Instance.SelectedLevel)
            .Any(condition => condition.type == Level.WinConditionType.Hearts);

    public static bool CanHeartsBeEarnedForEachCustomer() =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterHeartsGain);

    /// <summary>
    /// Either of the two permissions is enough, but a cooking level gives no hearts in any case.
    /// </summary>
    public static int GetBaseHeartsForCustomer(GameEntity customer, GameContext context) =>
        CookingUtils.IsInCookingLevel() || !(CanHeartsBeEarnedForLevel() || CanHeartsBeEarnedForEachCustomer())
            ? 0
            : CountHearts(customer, CalculateRewardFractionForHappiness(customer, context));

    /// <summary>Returns the hearts including all bonuses.</summary>
    public static int GetTotalHeartsForCustomer(GameEntity customer, GameContext context) =>
        CustomerLootUtils.GetTotalHearts(customer, context, GetBaseHeartsForCustomer(customer, context));

    public static void AddCustomerPendingHeartsLoot(GameEntity party, GameContext context)
    {
        // Passes on the base amount, because AddBaseAndBonusHearts applies the bonuses itself; the
        // total would be multiplied twice.
        if (GetBaseHeartsForCustomer(party, context) is > 0 and var hearts)
            CustomerLootUtils.AddBaseAndBonusHearts(party.customerParty.partyId, party, context, hearts);
    }

    /// <summary>Adds one token per served guest, and a second type for delighted guests.</summary>
    public static void AddCustomerTokenLoot(GameEntity party, GameContext context)
    {
        var count = CountMembers(party);
        if (count < 1)
            return;
        var index = party.customerParty.partyIndex;
        CustomerLootUtils.IncreaseCustomerToken(party, context, index, count);
        if (!IsDelighted(party, context))
            return;
        CustomerLootUtils.IncreaseCustomerMaxHappinessToken(party, context, index, count);
        TryAddHappyCustomersProjectPoints(party, context);
    }

    /// <summary>Returns the coins that the party would leave if it had to go now.</summary>
    public static int PredictCoins(GameEntity customer, GameContext context)
    {
        // The tip is predicted only when the last request is being finished; before that the bill
        // alone counts.
        var tips = IsFinishingLastRequest(customer) ? CalculateTips(customer, context) : 0;
        return CustomerLootUtils.GetTotalCoins(customer, context, GetPendingEarnings(customer) + tips);
    }

    /// <summary>Returns the hearts that the party would leave if it received its current order now.</summary>
    public static int PredictHearts(GameEntity customer, GameContext context)
    {
        var happiness = EntityHappinessUtils.GetHappinessPercentForCustomer(customer, context, 0);
        // Happiness of 70 and a predicted pleasure of 20 give a fraction of 0.9. A party that is
        // processing or leaving is judged by its happiness alone.
        if (!IsInProcessingState(customer) && !IsInLeavingState(customer))
            happiness += DeliveryUtils.PredictPleasure(customer, context);
        var hearts = CountHearts(customer, Math.Clamp(happiness / FullHappiness, 0, 1));
        return CustomerLootUtils.GetTotalHearts(customer, context, hearts);
    }

    /// <summary>
    /// Rounds for each guest, not for the sum: at 0.4, three guests with at most 1 heart each give
    /// 0, though 0.4 * 3 would round to 1.
    /// </summary>
    private static int CountHearts(GameEntity customer, float fraction) =>
        MembersOf(customer).Sum(member => MathUtils.RoundFloat(fraction * member.maxHeartsDropped));

    /// <summary>
    /// The fraction is capped at 1, so this asks for happiness of at least 100; 99 is not enough.
    /// </summary>
    private static bool IsDelighted(GameEntity customer, GameContext context) =>
        CalculateRewardFractionForHappiness(customer, context) >= 1;

    /// <summary>
    /// A party without a configuration has no guests and thus earns no tip and no hearts.
    /// </summary>
    private static Customer[] MembersOf(GameEntity customer) =>
        CustomerPartyUtils.GetPartyConfig(customer)?.members ?? [];
}
