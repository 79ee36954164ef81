namespace Marrowick.Server;

/// <summary>Keeps players from guessing codes. Each kind is counted by itself.</summary>
internal static class WrongCodes
{
    private const int MostOfOne = 5;

    /// <summary>
    /// Devices and players can be invented, so short codes also have a limit for all together. Random codes of eight
    /// characters need none: there are 10^12 of them.
    /// </summary>
    private const int MostOfAll = 50;

    /// <summary>In milliseconds.</summary>
    private const long Pause = 15 * 60 * 1000;

    /// <param name="who">The device or player that tries a code.</param>
    /// <exception cref="RefusedException">There were too many wrong ones.</exception>
    public static void Check(Turn turn, CodeKind kind, string who)
    {
        var (tries, hash) = (turn.SharedState<WrongCodeState>().Tries, Secrets.Hash(who));
        tries.RemoveAll(wrong => wrong.At + Pause <= turn.Now);
        var ofKind = tries.FindAll(wrong => wrong.Kind == kind);
        if (ofKind.Count(wrong => wrong.Who == hash) >= MostOfOne || (ofKind.Count >= MostOfAll && !IsLong(kind)))
            throw new RefusedException("Accounts:TooManyCodes");
    }

    /// <summary>It counts although the call is refused.</summary>
    public static void Add(Turn turn, CodeKind kind, string who)
    {
        var tries = turn.SharedState<WrongCodeState>().Tries;
        // The list stays short, however many devices somebody invents.
        if (tries.FindAll(wrong => wrong.Kind == kind) is { Count: >= MostOfAll } ofKind)
            tries.Remove(ofKind[0]);
        tries.Add(new WrongCodeState.Try(Secrets.Hash(who), turn.Now, kind));
        turn.SaveNow<WrongCodeState>();
    }

    private static bool IsLong(CodeKind kind) => kind is CodeKind.Town or CodeKind.Invitation;
}
