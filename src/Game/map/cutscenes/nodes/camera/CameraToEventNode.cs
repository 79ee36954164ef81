namespace Marrowick.Game;

/// <summary>Moves the camera to an event's area.</summary>
public sealed class CameraToEventNode : BaseNode
{
    public NodeParam eventId = new(BindingType.Int);

    public override string WindowTitle => $"Camera to Event Area: {eventId}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCameraToEventNode(this);
}
