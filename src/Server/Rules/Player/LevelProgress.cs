namespace Marrowick.Server;

/// <param name="WinConditionsMet">The stars, by their numbers.</param>
/// <param name="HighScore">-1 before the first shift that was played to its end.</param>
internal sealed record LevelProgress(int Id, int[] WinConditionsMet, int Attempts, int HighScore)
{
    public static LevelProgress Untried(int id) => new(id, [], 0, -1);
}
