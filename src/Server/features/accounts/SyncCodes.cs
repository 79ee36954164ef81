namespace Marrowick.Server;

/// <summary>Codes that take a player's town to another device. Each is good for one login within a quarter of an hour.</summary>
internal static class SyncCodes
{
    private const long Lifetime = 15 * 60 * 1000;

    /// <summary>For the player of this session, whoever the call names.</summary>
    [Call("game/player/sync/code/get")]
    public static CodeAnswer Get(Turn turn)
    {
        var code = Make(turn, turn.PlayerId);
        turn.IsAnswerSecret = true;
        return new CodeAnswer(code, DateTexts.Write(turn.Now + Lifetime));
    }

    /// <summary>Takes the place of the player's last one.</summary>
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

    /// <summary>Whose town it leads to.</summary>
    /// <exception cref="RefusedException">It is wrong, too old or used up.</exception>
    public static string FindOwner(Turn turn, string code, string device)
    {
        WrongCodes.Check(turn, CodeKind.Town, device);
        if (Find(turn, code) is { } found && found.Until > turn.Now && (found.UsedBy == "" || found.UsedBy == turn.CallId))
            return found.PlayerId;
        WrongCodes.Add(turn, CodeKind.Town, device);
        throw new RefusedException("LinkDeviceView:BadSyncId");
    }

    public static void UseUp(Turn turn, string code) => Find(turn, code)!.UsedBy = turn.CallId;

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
