namespace Marrowick.Server;

/// <summary>What the player has been shown.</summary>
[Saved("tutorials")]
internal sealed class TutorialRecord
{
    public List<int> Done { get; set; } = [];

    /// <summary>What tutorials have given on their way: "4:coins".</summary>
    public List<string> Claims { get; set; } = [];

    /// <summary>The game knows of them already.</summary>
    public List<int> Told { get; set; } = [];

    /// <summary>What the player had behind him at first has been taken as done.</summary>
    public bool HasBegun { get; set; }
}
