using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a little scene.</summary>
public sealed class TapReactionCutscene : TapReaction
{
    /// <summary>So many at a time; below 1 any number.</summary>
    [Authored] internal int maxInstances = 1;

    /// <summary>Each on an object of its own, which goes with it.</summary>
    [Authored] internal bool spawnControllerAtRoot;

    /// <summary>What the scene knows as "target"; the object itself when none is named.</summary>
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
