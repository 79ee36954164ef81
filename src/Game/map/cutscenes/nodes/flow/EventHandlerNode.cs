namespace Marrowick.Game;

/// <summary>Names something that may happen. Nothing leads to it, so a scene never comes here.</summary>
public sealed class EventHandlerNode : BaseNode
{
    public string eventName = "";

    public override IReadOnlyList<string> GetInputPorts => [];

    public override string WindowTitle => $"Event Handler for: {eventName}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeEventHandlerNode(this);
}
