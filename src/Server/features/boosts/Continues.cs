namespace Marrowick.Server;

/// <summary>Going on with a level that has ended, for a ticket or for money.</summary>
internal static class Continues
{
    /// <summary>In the table of feature unlocks.</summary>
    private const int Feature = 16;

    /// <summary>One that is good for such levels only goes first, then one for any.</summary>
    private static readonly ItemQuantity[] s_Tickets = [Ticket(1), Ticket(0)];

    /// <summary>The same for a kitchen. The first is what a clip pays.</summary>
    private static readonly ItemQuantity[] s_KitchenTickets = [Ticket(3), Ticket(2), Ticket(0)];

    /// <summary>With a purchase the level goes on; without one the game only asks for the terms.</summary>
    [Call("game/venue/level/continue")]
    public static ContinueAnswer Continue(Turn turn, ContinueRequest request)
    {
        var play = LevelPlay.Find(turn, request.LevelInstanceId);
        if (!request.Purchase)
            return Answer(turn, play, [], []);
        if (play.State != LevelPlay.Stage.Open || FindPrice(turn, play) is not { } price)
            throw new RefusedException("this level cannot go on");

        var ticket = Array.Find(
            Kitchens.Has(turn.Rules, play.Level) ? s_KitchenTickets : s_Tickets, ticket => Inventory.CanPay(turn, [ticket]));
        ItemQuantity[] costs = ticket is null ? price : [ticket];
        turn.Pay(costs);
        var parties = MakeParties(turn, play);
        play.Continues++;
        play.LastContinue = new PaidContinue(turn.CallId, costs);
        return Answer(turn, play, parties, costs);
    }

    /// <summary>What it costs to go on after the next end of the level; null when it cannot.</summary>
    public static ItemQuantity[]? FindPrice(Turn turn, LevelPlay play)
    {
        var rules = turn.Rules.Get<ContinueTable>();
        var most = Kitchens.Has(turn.Rules, play.Level)
            ? rules.Constants.CookingContinuesAllowedPerLevel
            : rules.Constants.ContinuesAllowedPerLevel;
        if (!Inventory.HasUnlocked(turn, Feature) || play.Continues >= most)
            return null;
        var cost = rules.ContinueCostIds[Math.Min(play.Continues, rules.ContinueCostIds.Length - 1)];
        return turn.Rules.Get<CostTable>().Find(cost);
    }

    /// <summary>Whether the player is in a shift of a kitchen that a clip can prolong.</summary>
    public static bool CanKitchenGoOn(Turn turn) =>
        turn.State<LevelState>().Plays is [.., { State: LevelPlay.Stage.Open } play]
        && CanClipProlong(turn, play);

    /// <summary>Only in a kitchen.</summary>
    public static bool CanClipProlong(Turn turn, LevelPlay play) =>
        Kitchens.Has(turn.Rules, play.Level) && FindPrice(turn, play) is not null;

    /// <summary>The game does not know that the level can go on, so it has cost nothing.</summary>
    [Listener]
    public static void TakeBack(Turn turn, AnswerLost lost)
    {
        if (turn.State<LevelState>().Plays is not [.., { State: LevelPlay.Stage.Open } play]
            || play.LastContinue is not { } last || last.CallId != lost.CallId)
            return;
        Inventory.Return(turn, last.Costs);
        play.Continues--;
        play.LastContinue = null;
    }

    /// <summary>
    /// A level that ends by its number of parties gets more of them: some of those that came, so that nobody is new.
    /// </summary>
    private static Party[] MakeParties(Turn turn, LevelPlay play)
    {
        if (turn.Rules.Get<LevelTable>().FindLevel(play.Level) is not { IsTimed: false })
            return [];
        var count = turn.Rules.Get<ContinueTable>().Constants.ContinueAwardCustomersAdded;
        var known = play.Parties;
        var first = play.Continues * count;
        return
        [
            .. Enumerable.Range(first, count).Select(i =>
                known[known.Length - 1 - i % known.Length] with { Id = known.Length + i + 1, Loot = [] }),
        ];
    }

    private static ItemQuantity Ticket(int sort) => new("levelContinue", sort, 1);

    private static ContinueAnswer Answer(Turn turn, LevelPlay play, Party[] parties, ItemQuantity[] costs) =>
        new(parties, costs, FindPrice(turn, play)) { AdContinueAvailable = CanClipProlong(turn, play) };

    internal sealed record ContinueRequest(string LevelInstanceId, bool Purchase);

    /// <param name="PayToContinueCost">For the next time; null when there is none.</param>
    internal sealed record ContinueAnswer(Party[] Parties, ItemQuantity[] Costs, ItemQuantity[]? PayToContinueCost)
    {
        public bool ContinueAvailable => PayToContinueCost is not null;

        /// <summary>A clip can pay for it.</summary>
        public bool AdContinueAvailable { get; init; }
    }
}
