using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A scene of the story. Each call adds what happens next.</summary>
internal sealed class StoryScene(StoryPatterns patterns, GraphStep start)
{
    private GraphStep m_Last = start;

    /// <summary>Dust, and a place has its new look; only the town shows it, no record changes.</summary>
    /// <param name="look">Empty for a place that has it already, because the player has just chosen it.</param>
    public StoryScene Reveal(string place, string look = "") =>
        Play(patterns.Reveal, ("place", Param.Of(place)), ("look", Param.Of(look)));

    private StoryScene Play(GraphDraft pattern, params (string, NodeParam)[] values)
    {
        m_Last = m_Last.Play(pattern, values);
        return this;
    }
}
