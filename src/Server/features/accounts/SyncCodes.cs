namespace Marrowick.Server;

/// <summary>
/// Codes that transfer a player's town to another device. Each is valid for one login within 15 minutes.
/// </summary>
internal static class SyncCodes
{
    private const long Lifetime = 15 * 60 * 1000;

    /// <summary>Always for the player of this session, whatever the request names.</summary>
    [Call("game/player/sync/code/get")]
    public static CodeAnswer Get(Turn turn)
    {
        var code = Make(turn, turn.PlayerId);
        turn.IsAnswerSecret = true;
        return new CodeAnswer(code, DateTexts.Write(turn.Now + Lifetime));
    }

    /// <summary>Replaces the player's previous code.</summary>
    public static string Make(Turn turn, string playerId)
    {
        var codes = turn.SharedState<SyncCodeState>().Codes;
        foreach (var (hash, old) in codes)
        {
            if (old.Until <= turn.Now || (old.PlayerId == playerId && old.UsedBy == ""))
                codes.Remove(hash);
        }
        var code = Secrets.MakeCode();
        codes[Secrets.HashCode(code)] = new SyncCodeState.Code { PlayerId = playerId, Until = turn.Now + Lifetime };
        return code;
    }

    /// <summary>Returns the id of the player that the code belongs to.</summary>
    /// <exception cref="RefusedException">The code is wrong, expired or used.</exception>
    public static string FindOwner(Turn turn, string code, string device)
    {
        WrongCodes.Check(turn, CodeKind.Town, device);
        if (Find(turn, code) is { } found && found.Until > turn.Now && (found.UsedBy == "" || found.UsedBy == turn.CallId))
            return found.PlayerId;
        WrongCodes.Add(turn, CodeKind.Town, device);
        throw new RefusedException("LinkDeviceView:BadSyncId");
    }

    public static void UseUp(Turn turn, string code) => Find(turn, code)!.UsedBy = turn.CallId;

    /// <summary>
    /// No other device could use the codes of a server with one game. Only a town that this device no longer finds can be
    /// brought back by e-mail.
    /// </summary>
    [AddsTo(AnswerPart.Overrides)]
    public static object? DisableIfAlone(Turn turn) =>
        Friends.IsAlone(turn)
            && turn.SharedState<AddressBookState>().Owners.Values.All(owner => owner == turn.PlayerId)
            ? new { Constants = new[] { new { Id = "linkDeviceEnabled", Value = 0 } } }
            : null;

    [Listener]
    public static void Forget(Turn turn, PlayerDeleted player)
    {
        var codes = turn.SharedState<SyncCodeState>().Codes;
        foreach (var (hash, _) in codes.Where(code => code.Value.PlayerId == turn.PlayerId))
            codes.Remove(hash);
    }

    private static SyncCodeState.Code? Find(Turn turn, string code) =>
        turn.SharedState<SyncCodeState>().Codes.GetValueOrDefault(Secrets.HashCode(code));

    internal sealed record CodeAnswer(string SyncId, string Expiration);
}
