/*
 * Adds a PunchScale component to the object in OnActivate and stays busy in OnStep while that
 * component exists and its object is active in the tree.
 */
namespace Marrowick.Game;

public sealed class RuntimePunchScaleNode(PunchScaleNode node) : RuntimeBaseNode<PunchScaleNode>(node)
{
    private PunchScale? m_PunchScale;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var thing = runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue;
        // An object that already has a PunchScale is left alone, so two never run on it together.
        // With m_PunchScale unset, OnStep finishes at once.
        if (thing == null || thing.GetComponent<PunchScale>() != null)
            return;
        m_PunchScale = thing.AddComponent<PunchScale>();
        m_PunchScale.SetPunchStrength(runtimeMapCutscene.Read(Node.punchStrengthParam).randFloatValue);
    }

    /// <summary>Waits for the animation, unless the object is disabled.</summary>
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_PunchScale != null && m_PunchScale.SceneObject.IsActiveInTree
            ? NodeStepResult.Busy
            : Finish(runtimeMapCutscene);
}
