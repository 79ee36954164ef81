namespace Marrowick.Game;

/// <summary>Shows one thing at a time on the town map. Nothing has a way to be shown yet, so all is skipped.</summary>
public sealed class MapContentQueue : SingletonBehaviour<MapContentQueue>
{
    private readonly Dictionary<MapQueuePauseSource, int> m_PauseCounts = [];

    public bool IsPaused => m_PauseCounts.Count > 0;

    [Unbuilt("quests")]
    public static void TryEnqueue(IContent? content, bool addToFront = false) => content?.Skip();

    [Unbuilt("quests")]
    public static bool HasActiveContent() => false;

    [Unbuilt("quests")]
    public static bool HasUpcomingContent() => false;

    [Unbuilt("quests")]
    public static bool HasActiveOrUpcomingContentOfType(ContentType type) => false;

    public void Pause(MapQueuePauseSource source) =>
        m_PauseCounts[source] = m_PauseCounts.GetValueOrDefault(source) + 1;

    public void Unpause(MapQueuePauseSource source)
    {
        if (!m_PauseCounts.Remove(source, out var count))
        {
            DebugUtils.LogError(
                $"MapContentQueue pause source '{source}' is unpausing more times than it is pausing! "
                + "There is probably a problem in the pause/unpause logic somewhere.",
                maxRepetitions: 1);
        }
        else if (count > 1)
        {
            m_PauseCounts[source] = count - 1;
        }
    }
}
