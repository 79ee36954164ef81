/*
 * Copies a camera template into the cutscene and publishes the copy under a binding name for other
 * nodes. OnActivate reads the zoom; OnStep reads the template, spawns the copy and finishes in the
 * same step, with or without a template.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeSpawnCameraNode(SpawnCameraNode node) : RuntimeBaseNode<SpawnCameraNode>(node)
{
    private float m_Zoom;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_Zoom = runtimeMapCutscene.Read(Node.zoom).floatValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var template = runtimeMapCutscene.Read(Node.prefab).gameObjectValue;
        if (template != null)
            Spawn(runtimeMapCutscene, template);
        return Finish(runtimeMapCutscene);
    }

    private void Spawn(RuntimeMapCutscene run, SceneObject template)
    {
        var made = template.Copy();
        var camera = made.GetComponent<Camera>();
        if (camera == null)
            return;
        // Puts the copy into the scene of the cutscene's root, if it has one.
        if (run.sceneRoot != null && run.sceneRoot.Scene is { } scene)
            Runtime.Scenes.Move(made, scene);
        made.Name = Node.bindingName;
        var main = Runtime.Drawing.MainCamera;
        // An authored position gets Z 0, while the main camera's position is taken with its Z.
        // With neither, the copy stays where the template put it.
        if (Node.overridePosition && run.ReadOrNull(Node.worldPositionParam) is { } place)
            made.Transform.Position = new Vector3(place.vector2Value, 0);
        else if (main != null)
            made.Transform.Position = main.Transform.Position;
        camera.HalfHeight = m_Zoom;
        run.SetRuntimeBinding(Node.bindingName, new BindingValue(made));
        // Captures the object itself, so cleanup does not depend on the binding.
        if (Node.deleteOnExit)
            run.AddCleanupAction(() => GameObjectUtils.SafeDestroy(made));
        if (Node.hide)
            made.IsActive = false;
    }
}
