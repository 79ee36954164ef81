namespace Marrowick.Server;

/// <summary>The player's tutorials.</summary>
[Saved("tutorials")]
internal sealed class TutorialRecord
{
    public List<int> Done { get; set; } = [];

    /// <summary>Rewards that steps have given, such as "4:coins".</summary>
    public List<string> Claims { get; set; } = [];

    /// <summary>Ids of tutorials that were sent to the game.</summary>
    public List<int> Told { get; set; } = [];

    /// <summary>Whether tutorials for earlier progress were marked as done.</summary>
    public bool HasBegun { get; set; }
}
