/*
 * Holds the venue id for a camera move and creates the runtime node that carries it out.
 */
namespace Marrowick.Game;

/// <summary>Moves the camera to a restaurant.</summary>
public sealed class CameraToVenueNode : BaseNode
{
    public NodeParam venueId = new(BindingType.Int);

    public override string WindowTitle => $"Camera to Venue: {venueId}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCameraToVenueNode(this);
}
