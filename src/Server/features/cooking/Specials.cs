namespace Marrowick.Server;

/// <summary>The day's special: a dish that is paid twice. It changes together with the daily goals.</summary>
internal static class Specials
{
    /// <returns>Supply id of the special.</returns>
    public static int Find(Turn turn, LevelPath level)
    {
        var (state, today) = (turn.State<CookingState>(), Calendar.CookingGoalsAt(turn.Now).FirstDay);
        if (state.SpecialDay != today)
        {
            var priced = turn.Rules.Get<PartyTable>().Supplies
                .Where(supply => supply.Levels[0].Payout > 0)
                .Select(supply => supply.Id)
                .Intersect(Kitchens.FindSupplies(turn, level))
                .ToArray();
            (state.SpecialDay, state.SpecialId) = (today, Chance.Pick(turn, priced, static _ => 1));
        }
        return state.SpecialId;
    }
}
