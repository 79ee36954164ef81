namespace Marrowick.Driver;

/// <summary>
/// Marks a static method that leads the player to a screen by taps, from the screen before it. Stops are found by
/// this mark; nothing lists them.
/// </summary>
/// <param name="name">That of the scene; behind a dot, which of its states: "LevelOutro.Rewards".</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StopAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The stop from which the method goes on. Without one it starts the game.</summary>
    public string? From { get; init; }

    /// <summary>A prepared player or a level. Without one, that of <see cref="From"/>.</summary>
    public string? Player { get; init; }

    /// <summary>Other rules that lead there. Without any, those of <see cref="From"/>.</summary>
    public string? Trial { get; init; }

    /// <summary>
    /// Only developers get there, as to all that lies beyond. It is in English, and nobody proofreads it.
    /// </summary>
    public bool IsDeveloper { get; init; }

    /// <summary>The scene or object to which the back key leads, when it is not that of <see cref="From"/>.</summary>
    public string? Back { get; init; }

    /// <summary>No scene of that name opens; the method ends in the very frame to be seen.</summary>
    public bool IsMoment { get; init; }

    /// <summary>The player is not who he was: he has spent something, or played.</summary>
    public bool ChangesPlayer { get; init; }
}
