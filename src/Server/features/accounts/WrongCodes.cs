namespace Marrowick.Server;

/// <summary>Rate limit for wrong codes, separate for each kind.</summary>
internal static class WrongCodes
{
    private const int MaxForOne = 5;

    /// <summary>
    /// Limit for all devices and players together, since both can be made up. It does not hold for those who have played
    /// for a while, or a stranger could block the codes for everybody. Random codes of eight characters need none: there
    /// are 10^12 of them.
    /// </summary>
    private const int MaxForAll = 50;

    /// <summary>Milliseconds.</summary>
    private const long Pause = 15 * 60 * 1000;

    private static readonly LevelPath s_LevelOfRegulars = new(1, 1, 5);

    /// <param name="who">Device or player that enters the code.</param>
    /// <exception cref="RefusedException">Too many wrong codes.</exception>
    public static void Check(Turn turn, CodeKind kind, string who)
    {
        var (tries, hash) = (turn.SharedState<WrongCodeState>().Tries, Secrets.Hash(who));
        tries.RemoveAll(wrong => wrong.At + Pause <= turn.Now);
        var ofKind = tries.FindAll(wrong => wrong.Kind == kind);
        if (ofKind.Count(wrong => wrong.Who == hash) >= MaxForOne
            || (ofKind.Count >= MaxForAll && !IsLong(kind) && !turn.State<LevelState>().IsPassed(s_LevelOfRegulars)))
            throw new RefusedException("Accounts:TooManyCodes");
    }

    /// <summary>Saved even though the call is refused.</summary>
    public static void Add(Turn turn, CodeKind kind, string who)
    {
        var tries = turn.SharedState<WrongCodeState>().Tries;
        // Bounded, however many devices an attacker makes up.
        if (tries.FindAll(wrong => wrong.Kind == kind) is { Count: >= MaxForAll } ofKind)
            tries.Remove(ofKind[0]);
        tries.Add(new WrongCodeState.Try(Secrets.Hash(who), turn.Now, kind));
        turn.SaveNow<WrongCodeState>();
    }

    private static bool IsLong(CodeKind kind) => kind is CodeKind.Town or CodeKind.Invitation;
}
