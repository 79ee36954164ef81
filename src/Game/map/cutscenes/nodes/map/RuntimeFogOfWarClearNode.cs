/*
 * Clears fog by adding a FogOfWarAnimateOut to the root object in OnActivate, then polling that
 * component in OnStep until it is gone or off.
 */
namespace Marrowick.Game;

public sealed class RuntimeFogOfWarClearNode(FogOfWarClearNode node) : RuntimeBaseNode<FogOfWarClearNode>(node)
{
    private FogOfWarAnimateOut? m_Leaving;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        // An unset root is accepted: m_Leaving becomes null and OnStep finishes at once.
        var root = runtimeMapCutscene.ReadOrNull(Node.fogOfWarRootParam, nullOk: true)?.gameObjectValue;
        m_Leaving = root == null ? null : root.AddComponent<FogOfWarAnimateOut>();
    }

    /// <summary>Waits until the fog has removed itself or has been hidden or destroyed.</summary>
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_Leaving != null && m_Leaving.IsOn ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
}
