namespace Marrowick.Game;

/// <summary>Moves the camera to where an event takes place.</summary>
public sealed class CameraToEventNode : BaseNode
{
    public NodeParam eventId = new(BindingType.Int);

    public override string WindowTitle => $"Camera to Event Area: {eventId}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCameraToEventNode(this);
}
