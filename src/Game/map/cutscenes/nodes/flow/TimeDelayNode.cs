/*
 * Holds the length of the delay and creates the RuntimeTimeDelayNode that receives it.
 */
namespace Marrowick.Game;

/// <summary>Waits for a given time.</summary>
public sealed class TimeDelayNode : BaseNode
{
    public NodeParam seconds = new(BindingType.RandFloatRange, 0, 0);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeTimeDelayNode(this);
}
