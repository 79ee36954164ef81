/*
 * Shakes the main camera through a CameraShaker component and waits until that reports its end.
 * OnActivate decides whether to shake at all, stops a running shake and starts the new one; OnStep
 * polls the flag set by the shaker's callback.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCameraShakeNode(CameraShakeNode node) : RuntimeBaseNode<CameraShakeNode>(node)
{
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var camera = Runtime.Drawing.MainCamera;
        var source = runtimeMapCutscene.ReadOrNull(Node.objectOnCameraParam, nullOk: true)?.gameObjectValue;
        // Skips the shake without a camera or when the given object is out of view. With no object
        // given, the view test is left out and the shake goes ahead.
        m_IsDone = camera == null
            || source != null && !MapCameraUtils.IsOnCamera(MapStreamingUtils.CalculateStreamingBounds(source));
        if (m_IsDone)
            return;
        // Stop a running shake first, otherwise the camera would not return to its original position.
        var running = camera!.GetComponent<CameraShaker>();
        if (running != null)
            running.Stop();
        var shaker = camera.SceneObject.AddComponent<CameraShaker>();
        // Null settings leave the shaker to its defaults.
        shaker.Init(
            runtimeMapCutscene.Read(Node.customParam).boolValue ? Make(runtimeMapCutscene, camera) : null,
            () => m_IsDone = true);
        shaker.Play();
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDone ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;

    private CameraShakeInstance Make(RuntimeMapCutscene run, Camera camera)
    {
        // Sustain time comes before fade-in time here, unlike the order of the node's fields.
        return new CameraShakeInstance(
            Number(Node.magnitude), Number(Node.roughness), Number(Node.sustainTime), Number(Node.fadeInTime),
            Number(Node.fadeOutTime), camera);

        float Number(NodeParam param) => run.Read(param).floatValue;
    }
}
