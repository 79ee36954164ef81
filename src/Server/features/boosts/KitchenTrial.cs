/*
 * Reacts to a login only when the player's trial matches, first opening levels, then topping up
 * boosts.
 */
namespace Marrowick.Server;

/// <summary>The trial "kitchen": opens its levels and refills the player's boosts at each login.</summary>
internal static class KitchenTrial
{
    private const string Name = "kitchen";
    private const int BoostsOfEach = 20;

    private static readonly int[] s_Chapters = [900, 901, 902];

    [Listener]
    public static void Open(Turn turn, PlayerLoggedIn login)
    {
        if (turn.Trial?.Name != Name)
            return;
        foreach (var chapter in s_Chapters)
        {
            // Each chapter must exist in venue 1: a null result throws here, before boosts are
            // granted.
            foreach (var level in turn.Rules.Get<LevelTable>().FindChapter(new LevelPath(1, chapter, 0))!.Levels)
                turn.State<LevelState>().Open(new LevelPath(1, chapter, level.Id));
        }
        // Grants only the shortfall: 15 owned gives 5 more; 25 owned gives -5, raised to 0 and
        // filtered out.
        turn.Grant(turn.Rules.Get<BoostTable>().Boosts
            .Select(boost => new ItemQuantity(
                Boosts.Type, boost.Id, Math.Max(BoostsOfEach - Inventory.Count(turn, Boosts.Type, boost.Id), 0)))
            .Where(missing => missing.Quantity > 0));
    }
}
