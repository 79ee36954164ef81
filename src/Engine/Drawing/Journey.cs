namespace Marrowick.Engine;

/// <summary>Way from one place to the next.</summary>
public enum Journey
{
    /// <summary>The player will not return soon.</summary>
    Farther = 0,

    /// <summary>To a small place, from which the player will soon return.</summary>
    Visit = 1,

    /// <summary>Back from a visit.</summary>
    Return = 2,

    /// <summary>To the same place again.</summary>
    Again = 3,
}
