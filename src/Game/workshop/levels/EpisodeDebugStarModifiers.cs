namespace Marrowick.Game;

/// <summary>Stores the server's changes to the goals of the last prepared level.</summary>
public sealed class EpisodeDebugStarModifiers : IDisposable
{
    public EpisodeDebugStarModifiers()
    {
        LevelInitResponse.OnParseResponse -= ParseLevelInitStarModifiers;
        LevelInitResponse.OnParseResponse += ParseLevelInitStarModifiers;
    }

    /// <summary>Null when the response contained none.</summary>
    public DebugStarModifiers? m_LevelInitStarModifiers { get; private set; }

    public void ParseLevelInitStarModifiers(DictParser parser) =>
        m_LevelInitStarModifiers = parser.GetOptParsedObject("levelDebugData", DebugStarModifiers.Parse);

    public void Dispose() => LevelInitResponse.OnParseResponse -= ParseLevelInitStarModifiers;
}
