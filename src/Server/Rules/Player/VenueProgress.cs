namespace Marrowick.Server;

/// <param name="Supplies">Those that the player has improved.</param>
internal sealed record VenueProgress(
    int Id, int NeighborhoodId, int QueueSize, ChapterProgress[] Chapters, Upgrade[] Supplies)
{
    public int TotalStarsEarned => Chapters.Sum(chapter => chapter.TotalStarsEarned);

    /// <summary>Nobody helps so far.</summary>
    public long NextHelperBoostAvailableAt => 0;
}
