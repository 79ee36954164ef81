namespace Marrowick.Game;

/// <summary>Calls whoever plays the scene, who handed over what is to be called.</summary>
public sealed class TriggerEventNode : BaseNode
{
    public NodeParam eventNameParam = new(BindingType.EventHandler);

    public override string WindowTitle =>
        $"Trigger event: {(eventNameParam.isLocalValue ? "<none>" : eventNameParam.ToString())}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeTriggerEventNode(this);
}
