/*
 * Moves the camera to a venue and holds the cutscene until the move's callback sets the flag that
 * OnStep polls.
 */
namespace Marrowick.Game;

public sealed class RuntimeCameraToVenueNode(CameraToVenueNode node) : RuntimeBaseNode<CameraToVenueNode>(node)
{
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        // Must precede the call, or an immediate callback would be lost.
        m_IsDone = false;
        MapCameraManager.Instance.CameraPanZoomToVenue(
            runtimeMapCutscene.Read(Node.venueId).intValue, _ => m_IsDone = true);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDone ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}
