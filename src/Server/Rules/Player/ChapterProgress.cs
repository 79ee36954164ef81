/*
 * Keeps a chapter's open levels and derives its totals from them on each read.
 */
namespace Marrowick.Server;

/// <param name="Levels">The open ones.</param>
internal sealed record ChapterProgress(int Id, LevelProgress[] Levels)
{
    /// <summary>
    /// Needs at least one level, as Max throws on none.
    /// </summary>
    public int FurthestLevelIdUnlocked => Levels.Max(level => level.Id);

    public int TotalStarsEarned => Levels.Sum(level => level.WinConditionsMet.Length);

    public bool Attempted => Levels.Any(level => level.Attempts > 0);
}
