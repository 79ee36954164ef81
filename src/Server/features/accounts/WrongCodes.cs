namespace Marrowick.Server;

/// <summary>Keeps players from guessing codes.</summary>
internal static class WrongCodes
{
    private const int MostOfOne = 5;
    private const int MostOfAll = 50;
    private const long Pause = 15 * 60 * 1000;

    /// <param name="who">The device or player that tries a code.</param>
    /// <exception cref="RefusedException">There were too many wrong ones.</exception>
    public static void Check(Turn turn, string who)
    {
        var (tries, hash) = (turn.SharedState<WrongCodeState>().Tries, Secrets.Hash(who));
        tries.RemoveAll(wrong => wrong.At + Pause <= turn.Now);
        if (tries.Count >= MostOfAll || tries.Count(wrong => wrong.Who == hash) >= MostOfOne)
            throw new RefusedException("Accounts:TooManyCodes");
    }

    /// <summary>It counts although the call is refused.</summary>
    public static void Add(Turn turn, string who)
    {
        turn.SharedState<WrongCodeState>().Tries.Add(new WrongCodeState.Try(Secrets.Hash(who), turn.Now));
        turn.SaveNow<WrongCodeState>();
    }
}
