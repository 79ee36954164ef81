/*
 * Keeps a single percentage in MiniGameState: Give sets it when a week's prizes are awarded,
 * Reduce applies it whenever the price of the premium pass is asked for, and Use clears it once
 * that pass is bought.
 */
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>Discount on the next premium pass for the best players of a week.</summary>
internal static class PassDiscount
{
    /// <summary>Percent by rank, from first place on. The game has the same numbers.</summary>
    private static readonly int[] s_ByRank = [20, 15, 10];

    public static void Give(Turn turn, int rank)
    {
        var state = turn.State<MiniGameState>();
        // Discounts don't add up: an unused 20 stays when third place would give 10. Ranks outside
        // the list change nothing.
        if (rank >= 1 && rank <= s_ByRank.Length)
            state.PassDiscount = Math.Max(state.PassDiscount, s_ByRank[rank - 1]);
    }

    [Listener]
    public static void Reduce(Turn turn, PriceQuestion question)
    {
        var (percent, package) = (turn.State<MiniGameState>().PassDiscount, question.Package);
        if (percent == 0 || !IsMeant(turn, package))
            return;
        // Works on copies, so the package passed in keeps its full price. Integer division rounds
        // down: 15 percent off 99 gives 99 * 85 / 100 = 84.
        question.Package = package with
        {
            Cost = Array.ConvertAll(package.Cost, item => item with { Quantity = item.Quantity * (100 - percent) / 100 }),
            Looks = new Dictionary<string, JsonElement>(package.Looks ?? new Dictionary<string, JsonElement>())
            {
                ["locIdDiscount"] = JsonSerializer.SerializeToElement($"minigame {percent}%"),
            },
        };
    }

    [Listener]
    public static void Use(Turn turn, PackageBought bought)
    {
        if (IsMeant(turn, bought.Package))
            turn.State<MiniGameState>().PassDiscount = 0;
    }

    private static bool IsMeant(Turn turn, PackageRules package) =>
        package.Id == turn.Rules.Get<SecretMenuTable>().SecretMenu.PremiumPassId;
}
