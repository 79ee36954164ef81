namespace Marrowick.Server;

/// <param name="RestaurantRow">Whether it is bought and not part of the story.</param>
internal sealed record VenueRules(
    int Id, int NeighborhoodId, int InitialQueueSize, ChapterRules[] Chapters, bool RestaurantRow = false)
{
    public bool IsStory(int chapterId) => Array.Exists(Chapters, chapter => chapter is { Type: "story" } && chapter.Id == chapterId);
}
