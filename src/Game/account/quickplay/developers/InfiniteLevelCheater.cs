/*
 * Sends developer requests for the eligible chapters or for a certain chapter, and handles the
 * replies. Send marks the shared status as pending, and the refresh that follows a reply clears
 * it. A session in a chapter reply is stored by InfinitePlaySessionResponseParser; without one,
 * this class requests a session separately.
 */
namespace Marrowick.Game;

/// <summary>Requests a specific quick play level for developers.</summary>
public sealed class InfiniteLevelCheater
{
    private readonly InfiniteQuickPlayCache m_Cache;

    public InfiniteLevelCheater(InfiniteQuickPlayCache cache)
    {
        m_Cache = cache;
        CheatsInfiniteEligibleChaptersResponse.OnParseResponse += ParseEligibleChapters;
        CheatsInfiniteChapterSetResponse.OnParseResponse += RequestSessionIfNotFound;
    }

    public void RequestEligibleChapters() => Send(new CheatsInfiniteEligibleChaptersRequest());

    public void ParseEligibleChapters(DictParser parser)
    {
        m_Cache.LevelOverrideSelector.GetVenueLevelLister().PopulateByChapterPaths(
            parser.GetParsedObjects("eligibleChapters", ChapterPath.Parse), StaticConfigController.Instance);
        // The session itself has not changed. The refresh ends the pending state set by Send and
        // lets listeners show the new list.
        m_Cache.RefreshCurrentStatus();
    }

    /// <summary>Lets the server choose the level in the chapter and its difficulty.</summary>
    public void SetLevelPath(LevelPath path)
    {
        // An undefined chapter sends nothing, so the status does not become pending without a
        // reply to end it.
        if (path.chapterPath.IsDefined)
            RequestChapterPath(path.chapterPath);
    }

    public void RequestChapterPath(ChapterPath path) => Send(new CheatsInfiniteChapterSetRequest(path));

    public void RequestSessionIfNotFound(DictParser parser)
    {
        // The session is discarded here because only its absence matters.
        if (!InfinitePlaySessionResponseParser.TryGetInfiniteLevel(parser, out _))
            m_Cache.TryRequestSession();
    }

    public void RemoveListener()
    {
        CheatsInfiniteEligibleChaptersResponse.OnParseResponse -= ParseEligibleChapters;
        CheatsInfiniteChapterSetResponse.OnParseResponse -= RequestSessionIfNotFound;
    }

    private void Send(HttpRequest request)
    {
        m_Cache.GetStatus().isPendingServerResponse = true;
        SessionManager.Instance.ApiRequest(request);
    }
}
