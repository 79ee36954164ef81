/*
 * Runs the prize wheels: shows them, sells and pays spins, reshuffles them and trades tokens for
 * rewards. Calls go through Enter, which refuses players without the feature and makes sure that
 * each wheel has a saved draw; Describe and Award depend on that. A draw holds the layout and the
 * winner, and is replaced only when Award pays it or Shuffle is paid for. Spins, tokens and draws
 * live in PrizeWheelState, and prizes that are themselves spins or tokens come back into it
 * through AddSpins and AddTokens.
 */
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>
/// Three wheels with ten prizes each. The winner is drawn before the wheel turns and saved until the spin is paid, so
/// an interrupted spin gives the same prize again.
/// </summary>
internal static class PrizeWheels
{
    /// <summary>
    /// Item types handled by AddSpins and AddTokens. RefId is the wheel's id for the first and the
    /// kind of token for the second.
    /// </summary>
    private const string SpinType = "gachaWheel", TokenType = "rewardPool";
    private const int Feature = 37;

    /// <summary>Kind of token used for purchases: sea glass.</summary>
    private const int Token = 1;

    /// <summary>
    /// A locked feature gives an empty answer here, whereas the other calls are refused by Enter.
    /// </summary>
    [Call("game/event/gachawheel")]
    public static FairAnswer Show(Turn turn)
    {
        if (!Inventory.HasUnlocked(turn, Feature))
            return new FairAnswer([], [], [], [], [], []);
        // Not a pure read: the first visit saves the draws and adds the initial spin.
        var (fair, state) = Enter(turn);
        // Shop offers come first with their price, without seasonal ones already bought. The
        // wheels' prizes follow with price 0, each reward once even if several slots share it.
        // Offers are listed whatever their dates, since the tags go along and Buy checks them.
        return new FairAnswer(
            Array.ConvertAll(fair.Wheels, wheel => Describe(wheel, state)),
            fair.RewardTypes,
            [
                .. fair.Shop.Where(offer => !WasBought(turn, state, offer)).Select(offer => new PoolReward(offer.RewardId, Token, offer.Tokens, offer.Tags)),
                .. fair.Wheels.SelectMany(wheel => wheel.Slots).Select(slot => slot.RewardId).Distinct()
                    .Select(reward => new PoolReward(reward, 0, 0, [])),
            ],
            [],
            state.Spins,
            state.Tokens);
    }

    [Call("game/event/gachawheel/purchase-spin")]
    public static SpinAnswer BuySpin(Turn turn, WheelRequest request)
    {
        var (fair, state) = Enter(turn);
        // Refused before any payment, both for an unknown wheel and for one without a price.
        if (fair.Find(request.GachaWheelId).CostId is not { } costId)
            throw new RefusedException("spins of this wheel can only be won");
        var costs = turn.Rules.Get<CostTable>().Find(costId);
        turn.Pay(costs);
        state.Spins[request.GachaWheelId] = state.Spins.GetValueOrDefault(request.GachaWheelId) + 1;
        return new SpinAnswer(request.GachaWheelId, costs, state.Spins, state.Tokens);
    }

    /// <summary>
    /// Pays the drawn prize, regardless of where the wheel stopped in the game, and draws the next one.
    /// </summary>
    [Call("game/event/gachawheel/award")]
    public static PrizeAnswer Award(Turn turn, WheelRequest request)
    {
        var (fair, state) = Enter(turn);
        var wheel = fair.Find(request.GachaWheelId);
        // A wheel with no entry counts as having 0 spins.
        if (state.Spins.GetValueOrDefault(wheel.Id) < 1)
            throw new RefusedException("there is no spin left");
        state.Spins[wheel.Id]--;
        // Winner is an index into the table's slots, not a place in the display order. Read it
        // before the next line replaces the draw, or the player gets a prize other than the one
        // shown.
        var won = wheel.Slots[state.Draws[wheel.Id].Winner];
        state.Draws[wheel.Id] = Draw(turn, wheel);
        // The prize may be spins or tokens, which changes the same counts, so the answer is built
        // after it.
        turn.Grant(Rewards.ById(won.RewardId));
        return new PrizeAnswer(turn.Granted, state.Spins, state.Tokens);
    }

    /// <summary>Returns the wheel's state after a prize. Draws nothing.</summary>
    [Call("game/event/gachawheel/shuffle")]
    public static WheelAnswer ShowNext(Turn turn, WheelRequest request)
    {
        // The next draw was already saved by Award. Enter makes one only for a wheel that has
        // none.
        var (fair, state) = Enter(turn);
        return new WheelAnswer(Describe(fair.Find(request.GachaWheelId), state));
    }

    [Call("game/event/gachawheel/manualshuffle")]
    public static ShuffleAnswer Shuffle(Turn turn, WheelRequest request)
    {
        var (fair, state) = Enter(turn);
        var wheel = fair.Find(request.GachaWheelId);
        var costs = turn.Rules.Get<CostTable>().Find(wheel.ShuffleCostId);
        turn.Pay(costs);
        // Redraws the winner as well as the layout, and leaves the spins as they are.
        state.Draws[wheel.Id] = Draw(turn, wheel);
        return new ShuffleAnswer(Describe(wheel, state), costs);
    }

    [Call("game/event/gachawheel/rewardpool/purchase-reward")]
    public static PurchaseAnswer Buy(Turn turn, PurchaseRequest request)
    {
        var (fair, state) = Enter(turn);
        var offer = Array.Find(fair.Shop, offer => offer.RewardId == request.RewardPoolRewardId)
            ?? throw new RefusedException($"reward {request.RewardPoolRewardId} is not for sale");
        var reward = Rewards.ById(offer.RewardId);
        // Balance after the purchase: 80 tokens and a price of 50 leave 30, while 40 tokens give
        // -10 and are refused below.
        var tokens = state.Tokens.GetValueOrDefault(Token) - offer.Tokens;
        // All conditions are checked before the state changes, so a refusal here costs no tokens.
        if (tokens < 0 || !DatedTags.AreOn(turn.Now, offer.Tags) || !turn.CanOffer(reward) || WasBought(turn, state, offer))
            throw new RefusedException($"reward {offer.RewardId} cannot be had now");
        // Must be stored before the grant: the balance was computed earlier and would overwrite
        // tokens that the reward itself adds.
        state.Tokens[Token] = tokens;
        // Only tagged offers remember their season; offers without tags can be bought repeatedly.
        if (offer.Tags.Length > 0)
            state.Seasons[offer.RewardId] = SeasonOf(turn);
        turn.Grant(reward);
        return new PurchaseAnswer(turn.Granted, offer.RewardId, state.Spins, state.Tokens);
    }

    [Grants(SpinType)]
    public static IEnumerable<ItemQuantity>? AddSpins(Turn turn, ItemQuantity item) =>
        Add(turn.State<PrizeWheelState>().Spins, item);

    [Grants(TokenType)]
    public static IEnumerable<ItemQuantity>? AddTokens(Turn turn, ItemQuantity item) =>
        Add(turn.State<PrizeWheelState>().Tokens, item);

    /// <summary>
    /// Adds to the saved counts, starting from 0 for an unknown id. Null tells the caller that
    /// nothing else is to be granted instead.
    /// </summary>
    private static IEnumerable<ItemQuantity>? Add(Dictionary<int, int> counts, ItemQuantity item)
    {
        counts[item.RefId] = counts.GetValueOrDefault(item.RefId) + item.Quantity;
        return null;
    }

    /// <summary>Returns whether a seasonal reward was already bought this season.</summary>
    private static bool WasBought(Turn turn, PrizeWheelState state, PrizeWheelTable.Offer offer) =>
        offer.Tags.Length > 0 && state.Seasons.GetValueOrDefault(offer.RewardId) == SeasonOf(turn);

    /// <summary>
    /// Seasons are told apart by the id of the current episode run. WasBought reads 0 for a reward
    /// never bought, so 0 must not be a season's id.
    /// </summary>
    private static int SeasonOf(Turn turn) => Calendar.RunAround(RunKind.Episode, turn.Now).Id;

    /// <summary>On the first visit, draws all wheels and gives the initial spin.</summary>
    private static (PrizeWheelTable.Fair Fair, PrizeWheelState State) Enter(Turn turn)
    {
        if (!Inventory.HasUnlocked(turn, Feature))
            throw new RefusedException("the prize wheels are not there yet");
        var fair = turn.Rules.Get<PrizeWheelTable>().PrizeWheels;
        var state = turn.State<PrizeWheelState>();
        // Having no draws marks the first visit, so this must run before the loop fills them.
        // Spins won earlier are kept: 2 become 3.
        if (state.Draws.Count == 0)
            state.Spins[fair.FirstWheelId] = state.Spins.GetValueOrDefault(fair.FirstWheelId) + 1;
        // Existing draws stay untouched. A wheel added to the table later gets its draw here, but
        // no free spin.
        foreach (var wheel in fair.Wheels)
        {
            if (!state.Draws.ContainsKey(wheel.Id))
                state.Draws[wheel.Id] = Draw(turn, wheel);
        }
        return (fair, state);
    }

    private static PrizeWheelState.Draw Draw(Turn turn, PrizeWheelTable.Wheel wheel)
    {
        // Random sort keys shuffle the slot indexes; the winner is then picked from them by
        // weight. The caller has to save the result.
        var order = Enumerable.Range(0, wheel.Slots.Length).OrderBy(_ => Chance.Next(turn)).ToArray();
        return new PrizeWheelState.Draw(order, Chance.Pick(turn, order, entry => wheel.Slots[entry].Weight));
    }

    /// <summary>Wheel with its current prizes.</summary>
    private static WheelClient Describe(PrizeWheelTable.Wheel wheel, PrizeWheelState state)
    {
        // Needs a saved draw, so Enter must have run first.
        var draw = state.Draws[wheel.Id];
        // The winner is sent as a slot id, not an index. With order [2, 0, 1], the table's slot at
        // index 2 gets place 1.
        return new WheelClient(
            wheel.Id, wheel.Name, wheel.Assets, wheel.CostId, wheel.ShuffleCostId, wheel.Slots[draw.Winner].Id,
            [.. draw.Order.Select((entry, place) => Describe(wheel.Slots[entry], place + 1))]);
    }

    private static SlotClient Describe(PrizeWheelTable.Slot slot, int place) => new(
        slot.Id, place, slot.Weight, slot.RewardId, slot.IsJackpot ? new Tier(0, "Jackpot") : new Tier(1, "Common"));

    internal sealed record WheelRequest(int GachaWheelId);

    internal sealed record PurchaseRequest(int RewardPoolRewardId);

    /// <param name="GachaWheelSpins">Spins by wheel id.</param>
    /// <param name="RewardTokens">Balances by kind of token.</param>
    internal sealed record FairAnswer(
        WheelClient[] GachaWheels,
        PrizeWheelTable.RewardType[] RewardTypes,
        PoolReward[] EligibleRPRs,
        PoolReward[] NotEligibleRPRs,
        Dictionary<int, int> GachaWheelSpins,
        Dictionary<int, int> RewardTokens);

    internal sealed record SpinAnswer(
        int GachaWheelId, ItemQuantity[] Costs, Dictionary<int, int> GachaWheelSpins, Dictionary<int, int> RewardTokens);

    /// <summary>
    /// Counts in the answers are full balances after the call, not changes.
    /// </summary>
    internal sealed record PrizeAnswer(
        ItemQuantity[] Rewards, Dictionary<int, int> GachaWheelSpins, Dictionary<int, int> RewardTokens);

    internal sealed record WheelAnswer(WheelClient GachaWheel);

    internal sealed record ShuffleAnswer(WheelClient GachaWheel, ItemQuantity[] Costs);

    internal sealed record PurchaseAnswer(
        ItemQuantity[] Rewards,
        int RewardPoolRewardId,
        Dictionary<int, int> GachaWheelSpins,
        Dictionary<int, int> RewardTokens);

    /// <summary>Wheel as sent to the game.</summary>
    internal sealed record WheelClient(
        int Id, string Name, JsonElement[] Assets, int? CostId, int ShuffleCostId, int WinnerSlotId, SlotClient[] Slots);

    /// <param name="SlotNo">Position on the wheel, from 1.</param>
    internal sealed record SlotClient(int Id, int SlotNo, int SlotWeight, int RewardPoolRewardId, Tier RewardTier);

    internal sealed record Tier(int Id, string Name);

    /// <summary>Reward of a slot, or one sold for tokens.</summary>
    internal sealed record PoolReward(int Id, int RewardTypeId, int NoOfTokens, string[] Tags)
    {
        /// <summary>
        /// Same value as Id, offered under a second name.
        /// </summary>
        public int RewardId => Id;

        public int Exclusivity => 0;
    }
}
