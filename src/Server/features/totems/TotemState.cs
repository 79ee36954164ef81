namespace Marrowick.Server;

[Saved("totems")]
internal sealed class TotemState
{
    /// <summary>One for each type.</summary>
    public List<ActiveTotem> Active { get; set; } = [];
}
