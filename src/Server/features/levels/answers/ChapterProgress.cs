namespace Marrowick.Server;

/// <param name="Levels">The open ones.</param>
internal sealed record ChapterProgress(int Id, ChapterProgress.Level[] Levels)
{
    public int FurthestLevelIdUnlocked => Levels.Max(level => level.Id);

    public int TotalStarsEarned => Levels.Sum(level => level.WinConditionsMet.Length);

    public bool Attempted => Levels.Any(level => level.Attempts > 0);

    internal sealed record Level(int Id, int[] WinConditionsMet, int Attempts, int HighScore);
}
