namespace Marrowick.Server;

/// <summary>
/// Keeps players from guessing codes. It is no part of the save: a refused call changes nothing there, and codes are too
/// long for the few tries that a restart gives.
/// </summary>
internal sealed class WrongCodes
{
    private const int MostOfOne = 5;
    private const int MostOfAll = 50;
    private const long Pause = 15 * 60 * 1000;

    private readonly List<(string Who, long At)> m_Tries = [];

    /// <param name="who">The device or player that tries a code.</param>
    /// <exception cref="RefusedException">There were too many wrong ones.</exception>
    public void Check(Turn turn, string who)
    {
        m_Tries.RemoveAll(wrong => wrong.At + Pause <= turn.Now);
        if (m_Tries.Count >= MostOfAll || m_Tries.Count(wrong => wrong.Who == who) >= MostOfOne)
            throw new RefusedException("Accounts:TooManyCodes");
    }

    public void Add(Turn turn, string who) => m_Tries.Add((who, turn.Now));
}
