namespace Marrowick.Game;

/// <summary>Something that waits to be shown on the town map.</summary>
[Unbuilt("quests")]
public interface IContent
{
    /// <summary>It will never be shown; whoever waits for its end must hear that.</summary>
    void Skip();
}
