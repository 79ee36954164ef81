namespace Marrowick.Server;

[Saved("team")]
internal sealed class TeamState
{
    /// <summary>Empty for none.</summary>
    public string Id { get; set; } = "";
}
