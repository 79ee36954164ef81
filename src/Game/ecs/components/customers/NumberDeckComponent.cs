using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shuffled deck of numbers: each is drawn once before any repeats.</summary>
[PlainView]
public sealed class NumberDeckComponent : IComponent
{
    public List<int> fullDeck = [];
    public List<int> shuffledDrawDeck = [];
}
