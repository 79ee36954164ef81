/*
 * Lets a player prove a pass, link it to their town and unlink it again. Prove issues a
 * short-lived token and stores its hash; Link accepts the pass only with that token, then links
 * it, or reports the other town that already owns it. Tokens and owners are in one state that all
 * players share, with owners keyed by service and pass, such as "apple milo". The calls are
 * refused outside the trial, while Describe and Forget work without it.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Simulates external sign-in services. Exists only in the trial "outside", and accepts everybody.</summary>
internal static class HarbourPass
{
    private const long Lifetime = 10 * 60 * 1000;
    /// <summary>
    /// These names start the saved owner keys, so changing one would orphan existing links. Neither
    /// may be a prefix of the other, because Remove matches by prefix.
    /// </summary>
    private const string First = "facebook", Second = "apple";

    private static readonly string[] s_Passes = ["odette", "milo", "victor"];

    /// <summary>Issues a token, as the external service would.</summary>
    [Call("game/social/pass")]
    public static TokenAnswer Prove(Turn turn, PassRequest request)
    {
        RequireTrial(turn);
        if (!s_Passes.Contains(request.PassId))
            throw new RefusedException("there is no such pass");
        var (tokens, token) = (turn.SharedState<HarbourPassState>().Tokens, Secrets.MakeCode(32));
        // Expired tokens are cleared only here, whenever a new one is issued. Dictionary allows
        // Remove during enumeration.
        foreach (var (old, _) in tokens.Where(token => token.Value.Until <= turn.Now))
            tokens.Remove(old);
        // Only the hash is saved; the token itself exists just in the answer.
        tokens[Secrets.Hash(token)] = new HarbourPassState.Token(request.PassId, turn.Now + Lifetime);
        // Keeps the token out of the saved answer, so a retry issues a new one.
        turn.IsAnswerSecret = true;
        return new TokenAnswer(token);
    }

    /// <summary>Returns the passes with which this player signs in.</summary>
    [Call("game/social/pass/state")]
    public static StateAnswer FindState(Turn turn, StateRequest request)
    {
        RequireTrial(turn);
        var owners = turn.SharedState<HarbourPassState>().Owners;
        // IsLinked is false both for a pass without an owner and for one that belongs to another
        // player.
        return new StateAnswer(
            s_Passes.Contains(request.PassId),
            owners.GetValueOrDefault($"{request.Service} {request.PassId}") == turn.PlayerId);
    }

    [Call("game/social/facebook/link")]
    public static object LinkFirst(Turn turn, LinkRequest request) => Link(turn, First, request);

    [Call("game/social/apple/link")]
    public static object LinkSecond(Turn turn, LinkRequest request) => Link(turn, Second, request);

    [Call("game/social/facebook/unlink")]
    public static void UnlinkFirst(Turn turn) => Unlink(turn, First);

    [Call("game/social/apple/unlink")]
    public static void UnlinkSecond(Turn turn) => Unlink(turn, Second);

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) =>
        new { IsFacebookRewardRedeemed = turn.State<AccountState>().IsSignInRewarded };

    /// <summary>
    /// Owners are shared state, which is not deleted with the player, so the links have to be
    /// removed here.
    /// </summary>
    [Listener]
    public static void Forget(Turn turn, PlayerDeleted player) => Remove(turn, "");

    /// <summary>
    /// A pass that belongs to another town gives this device access to it; the player then chooses between the two.
    /// </summary>
    private static JsonObject Link(Turn turn, string service, LinkRequest request)
    {
        RequireTrial(turn);
        var state = turn.SharedState<HarbourPassState>();
        // An unknown token, one for a different pass and an expired one are refused with the same
        // reason.
        if (state.Tokens.GetValueOrDefault(Secrets.Hash(request.SyncData)) is not { } token
            || token.PassId != request.SyncId || token.Until <= turn.Now)
            throw new RefusedException("the pass is not proven");
        var (account, pass) = (turn.State<AccountState>(), $"{service} {request.SyncId}");
        // A pass without an owner counts as the player's own, which leaves three cases: another
        // town owns it, it is new, or it is already linked and nothing changes.
        var owner = state.Owners.GetValueOrDefault(pass, turn.PlayerId);
        var answer = new JsonObject { ["player"] = turn.Describe(AnswerPart.Player) };
        if (owner != turn.PlayerId)
        {
            // This loads the other player's state into this turn, so the added key is saved with
            // the turn's other changes.
            var keys = turn.StateOf<AccountState>(owner).Keys;
            if (account.Device != "" && !keys.Contains(account.Device))
                keys.Add(account.Device);
            answer["conflictingPlayer"] = turn.DescribePlayer(owner);
        }
        else if (!state.Owners.ContainsKey(pass))
        {
            // Must run before the new entry is written, or it would remove that too. A player with
            // "facebook milo" who links "facebook odette" keeps only the latter.
            Remove(turn, service);
            state.Owners[pass] = owner;
            Reward(turn, account);
        }
        // Merging throws if a login member contradicts one that is already in the answer, and the
        // call then changes nothing.
        JsonMerge.Add(answer, turn.Describe(AnswerPart.Login));
        return answer;
    }

    /// <summary>Sent as a letter, because the answer has no member for it.</summary>
    private static void Reward(Turn turn, AccountState account)
    {
        // The flag belongs to the account, not the pass, so linking the second service or linking
        // again after an unlink pays nothing.
        if (account.IsSignInRewarded)
            return;
        account.IsSignInRewarded = true;
        var gift = Rewards.Open(turn, Rewards.ById(turn.Rules.Get<AccountTable>().Constants.FacebookConnectRewardId));
        Inbox.Send(turn, new Letter("letter:signin:subject", "letter:signin:body", [.. gift]));
    }

    private static void Unlink(Turn turn, string service)
    {
        RequireTrial(turn);
        Remove(turn, service);
    }

    /// <param name="service">Empty for all services.</param>
    private static void Remove(Turn turn, string service)
    {
        var owners = turn.SharedState<HarbourPassState>().Owners;
        foreach (var (pass, owner) in owners)
        {
            // The owner check keeps other players' links to the same service.
            if (owner == turn.PlayerId && pass.StartsWith(service, StringComparison.Ordinal))
                owners.Remove(pass);
        }
    }

    private static void RequireTrial(Turn turn)
    {
        // Answers 404 instead of the default 400, as if the call did not exist.
        if (turn.Trial is not { Name: "outside" })
            throw new RefusedException("there is no such service", StatusCodes.Status404NotFound);
    }

    internal sealed record PassRequest(string PassId);

    internal sealed record TokenAnswer(string Token);

    internal sealed record StateRequest(string Service, string PassId);

    internal sealed record StateAnswer(bool IsKnown, bool IsLinked);

    /// <param name="SyncId">Id of the pass.</param>
    /// <param name="SyncData">Token that proves it.</param>
    internal sealed record LinkRequest(string SyncId, string SyncData);
}
