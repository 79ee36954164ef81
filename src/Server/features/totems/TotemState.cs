namespace Marrowick.Server;

[Saved("totems")]
internal sealed class TotemState
{
    /// <summary>At most one of each type.</summary>
    public List<ActiveTotem> Active { get; set; } = [];
}
