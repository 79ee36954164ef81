namespace Marrowick.Game;

/// <summary>Makes quick play choose a level of this chapter.</summary>
public sealed class CheatsInfiniteChapterSetRequest : HttpRequest
{
    public CheatsInfiniteChapterSetRequest(ChapterPath chapterPath)
        : base(
            HttpMethod.kPost, "cheats/player/infinite/chapter/set", false, null, null,
            typeof(CheatsInfiniteChapterSetResponse)) =>
        RequestParams["chapterId"] = chapterPath.ToDict();
}
