/*
 * Answers the game's calls to list tutorials, end them and claim the rewards of their steps.
 * Finishing and skipping share one path, which grants the awards, records the id as done and
 * returns the tutorials not sent before. Claims are recorded separately, so a step's reward does
 * not depend on the end. Both kinds of reward are refused until the tutorial is reached.
 */
namespace Marrowick.Server;

internal static class TutorialCalls
{
    /// <summary>
    /// Clears the list of sent tutorials first, so the game gets all open ones again.
    /// </summary>
    [Call("game/tutorial/current")]
    public static object Show(Turn turn) => new { Tutorials = Tutorials.ListAll(turn) };

    [Call("game/tutorial/finish")]
    public static EndAnswer Finish(Turn turn, EndRequest request) => End(turn, request.TutorialId);

    /// <summary>Skipping a tutorial gives the same rewards.</summary>
    [Call("game/tutorial/skip")]
    public static EndAnswer Skip(Turn turn, SkipRequest request) => End(turn, request.TutorialId);

    /// <summary>Gives the reward of a step. Repeated calls give nothing.</summary>
    [Call("game/tutorial/items/claim")]
    public static object Claim(Turn turn, ClaimRequest request)
    {
        var tutorial = Find(turn, request.TutorialId);
        var gift = Array.Find(tutorial.Claims, claim => claim.Name == request.RewardName)
            ?? throw new RefusedException($"tutorial {tutorial.Name} gives no {request.RewardName}");
        // The key includes the id, so equal reward names in two tutorials count separately.
        var (claims, claim) = (turn.State<TutorialRecord>().Claims, $"{tutorial.Id}:{request.RewardName}");
        if (!claims.Contains(claim))
        {
            // Each line of the price is given in full or not at all: of 50 coins, a player with 30
            // gets 50, one with 50 gets none.
            claims.Add(claim);
            // Only for those who lack it: nobody would notice paying with what they have just been given.
            turn.Grant([.. gift.Items ?? [], .. PriceOf(turn, gift.BetterSupplyId)
                .Where(line => Inventory.Count(turn, line.Type, line.RefId) < line.Quantity)]);
        }
        return new { Rewards = turn.Granted };
    }

    private static EndAnswer End(Turn turn, int id)
    {
        var done = turn.State<TutorialRecord>().Done;
        // Tutorials that no longer exist can still be ended.
        if (!done.Contains(id) && Array.Exists(turn.Rules.Get<TutorialTable>().Tutorials, tutorial => tutorial.Id == id))
        {
            // Find throws for a tutorial still to come, before anything is granted or recorded.
            turn.Grant(Find(turn, id).Awards);
            done.Add(id);
        }
        // Has to follow the change to Done, or the tutorial just ended could be listed as new.
        return new EndAnswer(id, turn.Granted, Tutorials.ListNew(turn));
    }

    /// <summary>
    /// Empty if no supply has the id, as with 0, or if it has no second level or cost.
    /// </summary>
    private static ItemQuantity[] PriceOf(Turn turn, int betterSupplyId) =>
        Array.Find(turn.Rules.Get<UpgradeTable>().Supplies, supply => supply.Id == betterSupplyId)?.Find(2)?.Cost ?? [];

    private static TutorialTable.Tutorial Find(Turn turn, int id)
    {
        var tutorial = Array.Find(turn.Rules.Get<TutorialTable>().Tutorials, tutorial => tutorial.Id == id)
            ?? throw new RefusedException($"there is no tutorial {id}");
        return Tutorials.IsReached(turn, tutorial)
            ? tutorial
            : throw new RefusedException($"tutorial {tutorial.Name} is still to come");
    }

    internal sealed record EndRequest(int TutorialId);

    internal sealed record SkipRequest(int TutorialId, string StepId);

    internal sealed record ClaimRequest(int TutorialId, string RewardName);

    internal sealed record EndAnswer(int Id, ItemQuantity[] Awards, TutorialAnswer[] TutorialsAdded)
    {
        public bool Started => true;

        public bool Complete => true;
    }
}
