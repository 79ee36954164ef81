namespace Marrowick.Game;

/// <summary>For one type of content, of which one at a time may wait or be shown.</summary>
public abstract class AMapQGenerator(SoloContentQueue contentQueue, ContentType type) : IContentGenerator
{
    private protected readonly SoloContentQueue m_ContentQueue = contentQueue;

    public virtual void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type == type && !m_ContentQueue.HasActiveOrUpcomingContentOfType(type) && IsDue(now))
            outputContent.Add(Make());
    }

    /// <summary>Asked in every frame in which the town shows nothing.</summary>
    private protected abstract bool IsDue(DateTime now);

    private protected abstract IContent Make();
}
