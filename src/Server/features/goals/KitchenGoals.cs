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
        UnlockSupply => KitchenStore.HasRecipe(turn, m_Level),
        LevelSupply => KitchenStore.FindCandidates(turn, UpgradeKind.Supply, m_Level).Length > 0,
        LevelStation => KitchenStore.FindCandidates(turn, UpgradeKind.Station, m_Level).Length > 0,
        _ => true,
    })];

    public GoalTable.Wish Make(string type) => new(type, m_Rules.Targets.GetValueOrDefault(type, 1));

    /// <summary>One and a half times the last takings, rounded down to tens.</summary>
    private int FindTakings() => Math.Max(turn.State<CookingState>().Takings * 3 / 20 * 10, LeastTakings);
}
