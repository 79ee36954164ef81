namespace Marrowick.Server;

/// <summary>Continues a level that has ended, for a ticket or for money.</summary>
internal static class Continues
{
    /// <summary>Id in the table of feature unlocks.</summary>
    private const int Feature = 16;

    /// <summary>In order of use: tickets for this kind of level first, then general ones.</summary>
    private static readonly ItemQuantity[] s_Tickets = [Ticket(1), Ticket(0)];

    /// <summary>Tickets for kitchens in order of use. The first kind is earned with clips.</summary>
    private static readonly ItemQuantity[] s_KitchenTickets = [Ticket(3), Ticket(2), Ticket(0)];

    /// <summary>Continues the level if the request contains a purchase; otherwise only returns the terms.</summary>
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

    /// <summary>Price of the next continuation; null when there is none.</summary>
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

    /// <summary>Returns whether the player is in a kitchen shift that a clip can prolong.</summary>
    public static bool CanKitchenGoOn(Turn turn) =>
        turn.State<LevelState>().Plays is [.., { State: LevelPlay.Stage.Open } play]
        && CanClipProlong(turn, play);

    /// <summary>Only in kitchens.</summary>
    public static bool CanClipProlong(Turn turn, LevelPlay play) =>
        Kitchens.Has(turn.Rules, play.Level) && FindPrice(turn, play) is not null;

    /// <summary>Refunds the price: the game has not received the answer, so the level did not continue.</summary>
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
    /// A level that ends after a number of parties gets more: repetitions of earlier ones, so that no guest is new.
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

    /// <param name="PayToContinueCost">Price of the next continuation; null when there is none.</param>
    internal sealed record ContinueAnswer(Party[] Parties, ItemQuantity[] Costs, ItemQuantity[]? PayToContinueCost)
    {
        public bool ContinueAvailable => PayToContinueCost is not null;

        /// <summary>Whether a clip can pay for it.</summary>
        public bool AdContinueAvailable { get; init; }
    }
}
