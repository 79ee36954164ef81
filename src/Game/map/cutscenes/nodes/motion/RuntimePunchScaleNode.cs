using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimePunchScaleNode(PunchScaleNode node) : RuntimeBaseNode<PunchScaleNode>(node)
{
    private PunchScale? punchScale;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var thing = runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue;
        if (thing == null || thing.GetComponent<PunchScale>() != null)
            return;
        punchScale = thing.AddComponent<PunchScale>();
        punchScale.SetPunchStrength(runtimeMapCutscene.Read(Node.punchStrengthParam).randFloatValue);
    }

    /// <summary>A thing that is switched off meanwhile is not waited for.</summary>
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        punchScale != null && punchScale.SceneObject.IsActiveInTree ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
}
