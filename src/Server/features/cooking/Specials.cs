namespace Marrowick.Server;

/// <summary>Each day something that the player can cook is paid twice. It stays as long as the goals about it.</summary>
internal static class Specials
{
    /// <returns>Its id.</returns>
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
