using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Chance without streaks: each number comes once before any comes again.</summary>
[PlainView]
public sealed class NumberDeckComponent : IComponent
{
    public List<int> fullDeck = [];
    public List<int> shuffledDrawDeck = [];
}
