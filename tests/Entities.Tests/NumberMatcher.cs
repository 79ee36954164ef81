namespace Marrowick.Entities.Tests;

/// <summary>Matches things by value: their component must hold the number.</summary>
public sealed record NumberMatcher(int Index, int Value) : IMatcher<Thing>
{
    public int[] indices { get; } = [Index];

    public bool Matches(Thing entity) => entity.HasComponent(Index) && entity.NumberAt(Index) == Value;

    public bool Equals(NumberMatcher? other) => other is not null && Index == other.Index && Value == other.Value;

    public override int GetHashCode() => HashCode.Combine(Index, Value);
}
