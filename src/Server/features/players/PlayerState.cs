namespace Marrowick.Server;

[Saved("player")]
internal sealed class PlayerState
{
    /// <summary>Empty until the first login.</summary>
    public string CreatedAt { get; set; } = "";
}
