namespace Marrowick.Game;

/// <summary>Keeps how the server has moved the goals of the level that was prepared last.</summary>
public sealed class EpisodeDebugStarModifiers : IDisposable
{
    public EpisodeDebugStarModifiers()
    {
        LevelInitResponse.OnParseResponse -= ParseLevelInitStarModifiers;
        LevelInitResponse.OnParseResponse += ParseLevelInitStarModifiers;
    }

    /// <summary>Null when it said nothing of that.</summary>
    public DebugStarModifiers? m_LevelInitStarModifiers { get; private set; }

    public void ParseLevelInitStarModifiers(DictParser parser) =>
        m_LevelInitStarModifiers = parser.GetOptParsedObject("levelDebugData", DebugStarModifiers.Parse);

    public void Dispose() => LevelInitResponse.OnParseResponse -= ParseLevelInitStarModifiers;
}
