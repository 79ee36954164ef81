namespace Marrowick.Server;

/// <summary>
/// Daily goals for kitchens: serve the day's special, earn more than last time, and one that is drawn.
/// </summary>
internal sealed class KitchenGoals(Turn turn)
{
    private const string LevelSupply = "levelSupply", LevelStation = "levelStation", UnlockSupply = "unlockSupply";

    private const int LeastTakings = 300;

    private readonly GoalTable.KitchenRules m_Rules = turn.Rules.Get<GoalTable>().KitchenGoals;
    private readonly LevelPath m_Level = Kitchens.FindFirst(turn.Rules);

    public GoalTable.Wish[] Draw() =>
    [
        new("serveSupply", m_Rules.SpecialsServed, Specials.Find(turn, m_Level)),
        new("earnCoinsInVenue", FindTakings(), m_Level.VenueId),
        Make(Chance.Pick(turn, FindTypes(), static _ => 1)),
    ];

    /// <summary>Types that can be drawn now.</summary>
    public string[] FindTypes() => [.. m_Rules.Targets.Keys.Where(type => type switch
    {
        UnlockSupply => CanPay(KitchenStore.FindRecipePrice(turn, m_Level)),
        LevelSupply => CanPay(KitchenStore.FindBoxPrice(turn, UpgradeKind.Supply, m_Level)),
        LevelStation => CanPay(KitchenStore.FindBoxPrice(turn, UpgradeKind.Station, m_Level)),
        _ => true,
    })];

    public GoalTable.Wish Make(string type) => new(type, m_Rules.Targets.GetValueOrDefault(type, 1));

    /// <summary>
    /// Returns whether there is something to buy that the player can pay on the same day: with what they have, what the
    /// goals before bring, and the takings of another shift.
    /// </summary>
    private bool CanPay(ItemQuantity[] price)
    {
        var reached = turn.State<GoalState>().Find(DailyGoals.Kitchen)?.CurrentIndex ?? 0;
        var rewards = m_Rules.RewardIds.SkipLast(1).Skip(reached)
            .SelectMany(turn.Rules.Get<RewardTable>().ContentsOf)
            .Where(Kitchens.SandDollars(0).IsOfSameSort);
        return price.Length > 0 && price.Sum(static cost => cost.Quantity) <= Kitchens.CountSandDollars(turn)
            + turn.State<CookingState>().Takings + rewards.Sum(static item => item.Quantity);
    }

    /// <summary>One and a half times the last takings, rounded down to tens.</summary>
    private int FindTakings() => Math.Max(turn.State<CookingState>().Takings * 3 / 20 * 10, LeastTakings);
}
