namespace Marrowick.Game;

/// <summary>Shows one thing at a time on the town map. So far only what others hand in.</summary>
[Unbuilt("quests")]
public sealed class MapContentQueue : SingletonBehaviour<MapContentQueue>
{
    private readonly Dictionary<MapQueuePauseSource, int> m_PauseCounts = [];
    private readonly List<IContent> m_UpcomingContent = [];
    private IContent? m_ActiveContent;

    public bool IsPaused => m_PauseCounts.Count > 0;

    /// <summary>Away from the town it is skipped.</summary>
    public static void TryEnqueue(IContent? content, bool addToFront = false)
    {
        if (content is null)
            return;
        if (InstanceExists)
            Instance!.m_UpcomingContent.Insert(addToFront ? 0 : Instance.m_UpcomingContent.Count, content);
        else
            content.Skip();
    }

    public static bool HasActiveContent() => InstanceExists && Instance!.m_ActiveContent is not null;

    public static bool HasUpcomingContent() => InstanceExists && Instance!.m_UpcomingContent.Count > 0;

    public static bool HasActiveOrUpcomingContentOfType(ContentType type) =>
        InstanceExists
        && (Instance!.m_ActiveContent?.Type == type || Instance.m_UpcomingContent.Exists(content => content.Type == type));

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

    protected override void Frame()
    {
        if (m_ActiveContent is { IsActive: false })
            m_ActiveContent = null;
        m_ActiveContent?.Tick(isUpcomingContent: false);
        foreach (var content in m_UpcomingContent.ToArray())
            content.Tick(isUpcomingContent: true);
        if (m_ActiveContent is not null || IsPaused || m_UpcomingContent.Find(static item => item.CanConsume) is not { } next)
            return;
        m_UpcomingContent.Remove(next);
        // What it leads to may ask whether it is its turn.
        m_ActiveContent = next;
        if (!next.Consume() && ReferenceEquals(m_ActiveContent, next))
            m_ActiveContent = null;
    }

    protected override void Destroyed()
    {
        var waiting = m_UpcomingContent.ToArray();
        m_UpcomingContent.Clear();
        m_ActiveContent = null;
        Array.ForEach(waiting, static content => InvokeUtils.ProtectedInvoke(content.Skip));
        base.Destroyed();
    }
}
