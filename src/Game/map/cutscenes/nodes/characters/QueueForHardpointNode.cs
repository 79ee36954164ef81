namespace Marrowick.Game;

/// <summary>Sends a character to a spot (hardpoint) as soon as it is free.</summary>
public sealed class QueueForHardpointNode : BaseNode
{
    public NodeParam character = new(BindingType.GameObject);
    public NodeParam nextHardpoint = new(BindingType.GameObject);

    public override string WindowTitle => $"QueueForHardpoint: {nextHardpoint}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeQueueForHardpointNode(this);
}
