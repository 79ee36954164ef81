namespace Marrowick.Driver;

/// <summary>Speed of a <see cref="Waiter"/>, in milliseconds between taps.</summary>
public enum Pace
{
    Slow = 1300,
    Average = 900,
    Quick = 500,
}
