namespace Marrowick.Driver;

/// <summary>
/// Marks a static method that opens a screen by taps, from the previous screen. Stops are found by this attribute.
/// </summary>
/// <param name="name">Name of the scene, optionally with a state after a dot: "LevelOutro.Rewards".</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StopAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>Stop at which the method begins. Null to start the game.</summary>
    public string? From { get; init; }

    /// <summary>Prepared player or level. Null for that of <see cref="From"/>.</summary>
    public string? Player { get; init; }

    /// <summary>Trial that the stop needs. Null for that of <see cref="From"/>.</summary>
    public string? Trial { get; init; }

    /// <summary>
    /// Whether only developers can open it and all stops beyond. Such screens are in English only, and their texts are
    /// not checked.
    /// </summary>
    public bool IsDeveloper { get; init; }

    /// <summary>Scene or object that the back key leads to, if it is not <see cref="From"/>.</summary>
    public string? Back { get; init; }

    /// <summary>Whether it is a moment instead of a scene: the method ends in the frame to look at.</summary>
    public bool IsMoment { get; init; }

    /// <summary>Whether the way there changes the player, for example by spending or playing.</summary>
    public bool ChangesPlayer { get; init; }
}
