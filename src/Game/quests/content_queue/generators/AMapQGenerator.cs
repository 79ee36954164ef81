namespace Marrowick.Game;

/// <summary>Generator for one type of content. Only one popup of the type can be waiting or shown at a time.</summary>
public abstract class AMapQGenerator(SoloContentQueue contentQueue, ContentType type) : IContentGenerator
{
    private protected readonly SoloContentQueue m_ContentQueue = contentQueue;

    public virtual void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type == type && !m_ContentQueue.HasActiveOrUpcomingContentOfType(type) && IsDue(now))
            outputContent.Add(Make());
    }

    /// <summary>Called in every frame in which nothing is shown.</summary>
    private protected abstract bool IsDue(DateTime now);

    private protected abstract IContent Make();
}
