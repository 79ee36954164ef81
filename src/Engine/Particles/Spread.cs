namespace Marrowick.Engine;

/// <summary>A range from which a random number is chosen each time.</summary>
public record struct Spread
{
    public float From;
    public float To;

    public Spread(float from, float to)
    {
        From = from;
        To = to;
    }

    public static implicit operator Spread(float always) => new(always, always);

    internal readonly float Draw(RandomSource chance) => chance.Range(From, To);
}
