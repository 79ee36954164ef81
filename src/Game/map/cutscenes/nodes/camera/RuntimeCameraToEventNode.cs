/*
 * Moves the camera to the area of an event and holds the cutscene until the move's callback sets
 * the flag that OnStep polls.
 */
namespace Marrowick.Game;

public sealed class RuntimeCameraToEventNode(CameraToEventNode node) : RuntimeBaseNode<CameraToEventNode>(node)
{
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        // Cleared before the call, so that an immediate callback is not overwritten.
        m_IsDone = false;
        MapCameraManager.Instance.CameraPanZoomToNIPEventArea(
            runtimeMapCutscene.Read(Node.eventId).intValue, null, _ => m_IsDone = true);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDone ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}
