namespace Marrowick.Game;

/// <summary>Calls an event handler passed in by the caller.</summary>
public sealed class TriggerEventNode : BaseNode
{
    public NodeParam eventNameParam = new(BindingType.EventHandler);

    public override string WindowTitle =>
        $"Trigger event: {(eventNameParam.isLocalValue ? "<none>" : eventNameParam.ToString())}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeTriggerEventNode(this);
}
