namespace Marrowick.Driver;

/// <summary>How fast a <see cref="Waiter"/> is: milliseconds from one tap to the next.</summary>
public enum Pace
{
    Slow = 1300,
    Average = 900,
    Quick = 500,
}
