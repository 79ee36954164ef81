namespace Marrowick.Server;

/// <summary>
/// Supplies that can be ordered in a level: all that its open stations produce, including all steps before.
/// </summary>
internal sealed class Menu
{
    private readonly StationRules[] m_Open;
    private readonly SupplyRules[] m_Supplies;

    public Menu(PartyTable rules, ChapterRules chapter, LevelPath path)
    {
        m_Open =
        [
            .. rules.Stations
                .Where(station => chapter.StationIds.Contains(station.Id))
                .Where(station => station.Opening.CompareTo((path.ChapterId, path.LevelId)) <= 0),
        ];
        m_Supplies =
        [
            .. rules.Supplies
                .Where(supply => chapter.SupplyIds.Contains(supply.Id))
                .Select(supply => (Supply: supply, From: supply.IsBrought ? default((int, int)) : OpeningOf(supply.Id)))
                .Where(entry => entry.From is not null)
                .OrderBy(entry => entry.From)
                .Select(entry => entry.Supply),
        ];
    }

    /// <summary>Whether a dish burns if it stays at its station for too long.</summary>
    public bool CanBurn => Array.Exists(m_Open, static station =>
        Array.Exists(station.Levels, static level => level.DestructionTimeInMilliseconds > 0));

    /// <summary>Whether the cook prepares any of the dishes.</summary>
    public bool NeedsCook => Array.Exists(m_Supplies, static supply => supply.IsHelperOrder);

    public static Menu Read(Turn turn, LevelPath path) => new(
        turn.Rules.Get<PartyTable>(), turn.Rules.Get<LevelTable>().FindChapter(path)!.At(turn.Now), path);

    public bool HasSupply(int id) => Array.Exists(m_Supplies, supply => supply.Id == id);

    public bool HasStation(int id) => Array.Exists(m_Open, station => station.Id == id);

    /// <summary>Supplies of this kind, the newest last.</summary>
    /// <param name="kind">Kind of order, such as <see cref="SupplyRules.Dish"/>.</param>
    public SupplyRules[] Find(string kind) => Array.FindAll(m_Supplies, supply => supply.UseOf.Order == kind);

    /// <summary>Level that opens the last station needed for the supply; null while one is missing.</summary>
    private (int Chapter, int Level)? OpeningOf(int supplyId)
    {
        var ways =
            from station in m_Open
            from recipe in station.Recipes
            where recipe.SupplyId == supplyId
            let steps = (recipe.Ingredients ?? []).Select(OpeningOf).Append(station.Opening).ToArray()
            where !steps.Contains(null)
            select steps.Max();
        return ways.Min();
    }
}
