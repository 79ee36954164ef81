using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a short cutscene.</summary>
public sealed class TapReactionCutscene : TapReaction
{
    /// <summary>Maximum number of simultaneous cutscenes; below 1 for no limit.</summary>
    [Authored] internal int maxInstances = 1;

    /// <summary>Gives each cutscene an object of its own, which is destroyed with this one.</summary>
    [Authored] internal bool spawnControllerAtRoot;

    /// <summary>Object bound as "target"; null for the component's own object.</summary>
    [Authored] internal SceneObject? targetOverride;

    [Authored] internal MapCutsceneContainer cutscene = new();

    private readonly List<MapCutsceneController> m_CutsceneControllers = [];

    public override bool CouldStartReaction() => cutscene.CouldPlayImmediately
        && (maxInstances < 1
            || m_CutsceneControllers.Count(static one => one != null && one.isActive) < maxInstances);

    public override void StartReaction(Vector2 hitPt)
    {
        var controller = MapCutsceneController.Borrow(
            m_CutsceneControllers, maxInstances, SceneObject,
            spawnControllerAtRoot ? "MapCutsceneController_TapReaction_" : null);
        if (controller == null)
            return;
        controller.PlayCopyOf(
            cutscene,
            new RuntimeBinding("target", new BindingValue(targetOverride == null ? SceneObject : targetOverride)),
            new RuntimeBinding("tapPosition", new BindingValue(hitPt.X, hitPt.Y)));
    }
}
