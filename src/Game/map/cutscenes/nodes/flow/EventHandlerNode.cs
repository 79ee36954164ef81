namespace Marrowick.Game;

/// <summary>Declares an event. It has no inputs, so it never runs.</summary>
public sealed class EventHandlerNode : BaseNode
{
    public string eventName = "";

    public override IReadOnlyList<string> GetInputPorts => [];

    public override string WindowTitle => $"Event Handler for: {eventName}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeEventHandlerNode(this);
}
