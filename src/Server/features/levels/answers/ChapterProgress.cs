using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <param name="Levels">Unlocked levels.</param>
/// <param name="HasStars">Whether its goals count for the venue. Those of an episode are temporary.</param>
internal sealed record ChapterProgress(
    int Id, ChapterProgress.Level[] Levels, [property: JsonIgnore] bool HasStars = true)
{
    public int FurthestLevelIdUnlocked => Levels.Max(level => level.Id);

    public int TotalStarsEarned => Levels.Sum(level => level.WinConditionsMet.Length);

    public bool Attempted => Levels.Any(level => level.Attempts > 0);

    internal sealed record Level(int Id, int[] WinConditionsMet, int Attempts, int HighScore);
}
