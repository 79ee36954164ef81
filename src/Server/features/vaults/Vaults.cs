/*
 * Runs a jar that collects pearls during one calendar run and pays them out when its package is
 * bought. Find is the entry to the saved state: it checks the unlock and the calendar, and resets
 * the state when another run has begun. Start must come first, since finished levels add nothing
 * before it. Both go through the private Fill, which applies the limits; the listener leaves its
 * result in News, and DescribeNews sends that once. Buying goes through IsOffered and Empty, which
 * read the state directly and not through Find.
 */
namespace Marrowick.Server;

/// <summary>
/// The oyster jar: new stars add pearls, and buying the jar gives them to the player. A jar that is not bought within
/// its two weeks is lost.
/// </summary>
internal static class Vaults
{
    /// <summary>
    /// Feature number that Find checks; EarlierNews uses it too, to decide whether the introduction
    /// is old.
    /// </summary>
    public const int Unlock = 24;

    /// <summary>Item type of its package. The game receives pearls instead.</summary>
    private const string Type = "vault";

    private const int PackageId = 5303;
    /// <summary>
    /// Currency id in the goal and the hooks that Describe sends.
    /// </summary>
    private const int Pearl = 2;

    /// <summary>
    /// Must equal the UniqueHookId of a hook in the table, or starting the vault adds no pearls.
    /// </summary>
    private const string Starter = "starter";

    /// <summary>After buying one, the player is told when the next begins.</summary>
    [Call("game/store/vaults")]
    public static VaultsAnswer Show(Turn turn)
    {
        // Find must run before IsBought is read below, because it clears that flag when a new run
        // has begun.
        if (Find(turn) is { } state)
            return new VaultsAnswer([Describe(turn, state, [])]);
        // The upcoming jar is a temporary, empty state that is only described and never saved.
        return new VaultsAnswer(
            turn.State<VaultState>().IsBought
                ? [Describe(turn, new VaultState { Run = Calendar.NextRun(RunKind.Vault, turn.Now) }, [])]
                : []);
    }

    [AddsTo(AnswerPart.Player)]
    public static object? DescribeContents(Turn turn) =>
        Find(turn) is { } state ? new { VaultEventProgress = new[] { ReadContents(state) } } : null;

    /// <summary>The game recognizes this refusal: the vault was started before.</summary>
    [Call("game/store/vault/start")]
    public static StartAnswer Start(Turn turn, StartRequest request)
    {
        // The id must be that of the current run, so a request for an ended run is refused before
        // anything changes.
        if (Find(turn) is not { } state || state.Run.Id != request.VaultEventId)
            throw new RefusedException($"there is no vault {request.VaultEventId}");
        if (state.IsStarted)
            throw new RefusedException("starter hook has already been awarded");
        // From here on, the listener counts finished levels.
        state.IsStarted = true;
        return new StartAnswer(Describe(turn, state, Fill(turn, state, Starter)));
    }

    /// <summary>Counts new stars, and first-time goals in levels without stars.</summary>
    [Listener]
    public static void Fill(Turn turn, LevelFinished shift)
    {
        if (Find(turn) is not { IsStarted: true } state)
            return;
        // Stored and not returned, because a listener has no answer of its own. An empty result
        // still counts as news, as only null means that there is none.
        state.News = Fill(turn, state, [.. shift.NewGoals.Select(goal => FindHook(turn.Rules, shift.Level, goal))]);
    }

    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn)
    {
        var state = turn.State<VaultState>();
        if (state.News is not { } news)
            return null;
        // Cleared before the answer is built, so that the next answer does not repeat it; the
        // local variable keeps the values.
        state.News = null;
        return new { VaultEventUpdates = new[] { Describe(turn, state, news) } };
    }

    /// <summary>Only if it is full enough. It can be bought slightly longer than it is filled.</summary>
    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity vault) =>
        turn.State<VaultState>() is { IsStarted: true, IsBought: false } state
        && state.Run.End + Calendar.Grace > turn.Now
        && state.Pearls >= turn.Rules.Get<VaultTable>().Vault.Target;

    [Grants(Type)]
    public static IEnumerable<ItemQuantity> Empty(Turn turn, ItemQuantity vault)
    {
        var state = turn.State<VaultState>();
        // Read before the reset on the next line, which would otherwise make the payment zero.
        // With IsBought set, Find returns null until another run begins.
        var pearls = state.Pearls;
        (state.IsBought, state.Pearls) = (true, 0);
        return [ItemQuantity.Gems(pearls)];
    }

    /// <summary>
    /// Builds the hook id for one new goal. VIP levels come first and ignore the goal: index 0
    /// gives "vipLevelPassed1". Otherwise goal 2 gives "newStar2" in the story or a restaurant row
    /// venue, and "episodeLevelPassed2" elsewhere.
    /// </summary>
    private static string FindHook(Rules rules, LevelPath level, int goal)
    {
        if (rules.Get<VipTable>().IndexOf(level) is >= 0 and var index)
            return $"vipLevelPassed{index + 1}";
        var levels = rules.Get<LevelTable>();
        var isOfVenue = levels.IsInStory(level) || levels.FindVenue(level.VenueId)!.RestaurantRow;
        return $"{(isOfVenue ? "newStar" : "episodeLevelPassed")}{goal}";
    }

    /// <summary>Null while the feature is locked, and after it was bought.</summary>
    private static VaultState? Find(Turn turn)
    {
        if (!Inventory.HasUnlocked(turn, Unlock) || Calendar.FindRun(RunKind.Vault, turn.Now) is not { } run)
            return null;
        var state = turn.State<VaultState>();
        // A new run starts empty, so pearls that were not bought are dropped here, at the first
        // look after the change.
        if (state.Run != run)
            (state.Run, state.IsStarted, state.IsBought, state.Pearls, state.Awarded) = (run, false, false, 0, []);
        return state.IsBought ? null : state;
    }

    /// <summary>Returns the pearls that were actually added.</summary>
    private static Dictionary<string, int> Fill(Turn turn, VaultState state, params string[] hookIds)
    {
        var (vault, added) = (turn.Rules.Get<VaultTable>().Vault, new Dictionary<string, int>());
        // Goes through the hooks of the table, so unknown ids are ignored and an id that is passed
        // twice counts once.
        foreach (var hook in vault.Hooks.Where(hook => hookIds.Contains(hook.UniqueHookId)))
        {
            var count = state.Awarded.GetValueOrDefault(hook.UniqueHookId);
            // Only the remaining room is filled: with a capacity of 100 and 98 pearls inside, a
            // hook of 5 adds 2.
            var pearls = Math.Min(hook.Quantity, vault.Max - state.Pearls);
            // A full jar does not use up the hook's count. A limit of 0 skips the comparison.
            if (pearls == 0 || hook.Limit > 0 && count >= hook.Limit)
                continue;
            state.Awarded[hook.UniqueHookId] = count + 1;
            state.Pearls += pearls;
            added[hook.UniqueHookId] = pearls;
            turn.Tell(new VaultFilled(state.Run.Id, pearls));
        }
        return added;
    }

    private static VaultAnswer Describe(Turn turn, VaultState state, Dictionary<string, int> added)
    {
        var vault = turn.Rules.Get<VaultTable>().Vault;
        return new VaultAnswer(
            new VaultAnswer.Event(
                state.Run.Id,
                state.Run.Start,
                state.Run.End,
                state.Run.IsOnAt(turn.Now),
                PackageId,
                [new VaultAnswer.Goal(Pearl, vault.Target, vault.Max)],
                Array.ConvertAll(vault.Hooks, hook => new VaultAnswer.Source(
                    hook.Type, hook.UniqueHookId, Pearl, hook.Quantity, hook.Limit))),
            ReadContents(state),
            added.ToDictionary(hook => hook.Key, hook => new[] { ItemQuantity.Gems(hook.Value) }));
    }

    private static VaultAnswer.Contents ReadContents(VaultState state) =>
        new(state.Run.Id, [ItemQuantity.Gems(state.Pearls)], state.Awarded);

    internal sealed record StartRequest(int VaultEventId);

    internal sealed record VaultsAnswer(VaultAnswer[] VaultEventUpdates);

    internal sealed record StartAnswer(VaultAnswer VaultEventUpdate);
}
