/*
 * Moves and zooms the main camera to a view read from the node. OnActivate hands the move to
 * MapCameraManager and OnStep waits for the done flag, unless the node is set to continue at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCameraPanZoomNode(CameraPanZoomNode node) : RuntimeBaseNode<CameraPanZoomNode>(node)
{
    private RuntimeMapCutscene? m_RuntimeMapCutscene;
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene run)
    {
        base.OnActivate(run);
        m_RuntimeMapCutscene = run;
        var camera = Runtime.Drawing.MainCamera;
        if (run.ReadOrNull(Node.cameraParams)?.vector3Value is not { } view || camera == null)
        {
            m_IsDone = true;
            return;
        }
        m_IsDone = Node.whenQuiet;
        if (m_IsDone)
        {
            MapCameraManager.ReturnWhenQuiet(view, view.Z);
            return;
        }
        // X and Y of the view are the target and its Z is the zoom, so the position keeps the
        // camera's own Z.
        MapCameraManager.Instance.CameraPanZoomTo(
            view with { Z = camera.Transform.Position.Z }, view.Z, run.Read(Node.tweenType).stringValue,
            run.Read(Node.time).floatValue, OnCameraHalfway, _ => m_IsDone = true);
        // Or-assignment keeps a true that the callback may have set during the call.
        m_IsDone |= Node.exitNodeNow;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene run) => m_IsDone ? Finish(run) : NodeStepResult.Busy;

    public void OnCameraHalfway()
    {
        if (Node.doHalfwayCallback)
            m_RuntimeMapCutscene!.FireOutput(this, CameraPanZoomNode.kOutputHalfway);
    }
}
