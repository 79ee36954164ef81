/*
 * Takes the session out of server responses and hands it to the cache. The constructor picks one
 * of three ways to treat a missing session. Login and unlock responses replace the stored session
 * with the default one, while init, start and chapter cheat responses leave it alone. Finish
 * responses leave it alone too, but also record whether quick play was involved.
 */
namespace Marrowick.Game;

/// <summary>Reads the level chosen by the server from several responses.</summary>
public sealed class InfinitePlaySessionResponseParser
{
    private const string Key = "infinitePlaySession";

    private readonly InfiniteQuickPlayCache m_Cache;

    public InfinitePlaySessionResponseParser(InfiniteQuickPlayCache cache)
    {
        m_Cache = cache;
        LoginResponse.OnParseResponse += ParseOrLock;
        InfiniteSessionResponseOnFeatureUnlocked.OnParseResponse += ParseOrLock;
        LevelInitResponse.OnParseResponse += ParseOptionalUpdate;
        LevelStartResponse.OnParseResponse += ParseOptionalUpdate;
        CheatsInfiniteChapterSetResponse.OnParseResponse += ParseOptionalUpdate;
        LevelFinishResponse.OnParseResponse += ParseFinish;
    }

    /// <summary>
    /// When the key is absent, returns false together with a default session, so ParseOrLock can
    /// ignore the result and store whatever it gets.
    /// </summary>
    public static bool TryGetInfiniteLevel(DictParser parser, out InfinitePlaySession playSession)
    {
        var parsed = parser.GetOptParsedObject(Key, InfinitePlaySession.Parse);
        playSession = parsed ?? InfinitePlaySession.CreateDefault();
        return parsed is not null;
    }

    /// <summary>Locks quick play when the response has no session.</summary>
    public void ParseOrLock(DictParser parser)
    {
        TryGetInfiniteLevel(parser, out var playSession);
        m_Cache.SetServerPlaySession(playSession);
    }

    /// <summary>Changes nothing when the response has no session.</summary>
    public void ParseOptionalUpdate(DictParser parser)
    {
        // When a chapter cheat response lacks the session, InfiniteLevelCheater listens to the
        // same event and requests one.
        if (TryGetInfiniteLevel(parser, out var playSession))
            m_Cache.SetServerPlaySession(playSession);
    }

    public void ParseFinish(DictParser parser)
    {
        // A session whose path is undefined counts as no quick play level, and the cache then
        // keeps the session it had.
        var wasInfinite = TryGetInfiniteLevel(parser, out var playSession)
            && playSession.levelOverride.currentLevelSelection.path.IsDefined;
        // Set before the session is stored, because storing notifies listeners, who should find
        // the new value. When it is false, no notification follows from here.
        m_Cache.GetStatus().wasInfiniteLevel = wasInfinite;
        if (wasInfinite)
            m_Cache.SetServerPlaySession(playSession);
    }

    public void RemoveListeners()
    {
        LoginResponse.OnParseResponse -= ParseOrLock;
        InfiniteSessionResponseOnFeatureUnlocked.OnParseResponse -= ParseOrLock;
        LevelInitResponse.OnParseResponse -= ParseOptionalUpdate;
        LevelStartResponse.OnParseResponse -= ParseOptionalUpdate;
        CheatsInfiniteChapterSetResponse.OnParseResponse -= ParseOptionalUpdate;
        LevelFinishResponse.OnParseResponse -= ParseFinish;
    }
}
