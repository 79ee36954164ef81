/*
 * Makes the map camera follow an object and holds the cutscene at this node until the camera
 * manager calls back. OnActivate starts the move; OnStep just polls the flag that the callback
 * sets.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCameraFollowNode(CameraFollowNode node) : RuntimeBaseNode<CameraFollowNode>(node)
{
    private SceneObject? m_Target;
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_Target = runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true)?.gameObjectValue;
        // Without a target no callback would come, so the node is done at once.
        m_IsDone = m_Target == null;
        if (m_Target != null)
            MapCameraManager.Instance.CameraFollow(
                m_Target, runtimeMapCutscene.Read(Node.zoom).floatValue, runtimeMapCutscene.Read(Node.time).floatValue,
                () => m_IsDone = true);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDone ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}
