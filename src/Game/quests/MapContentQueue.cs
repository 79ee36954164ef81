namespace Marrowick.Game;

/// <summary>Shows one thing at a time on the town map. There is no map yet, so everything is skipped.</summary>
public static partial class MapContentQueue
{
    public static void TryEnqueue(IContent? content, bool addToFront = false) => content?.Skip();
}
