/*
 * Runs another cutscene inside the current one and passes its outcome on. OnActivate creates and
 * starts it with bindings from MakeBindings; OnStep advances it once per step of the parent and
 * translates its run state into a step result.
 */
namespace Marrowick.Game;

public sealed class RuntimeNestedCutsceneNode(NestedCutsceneNode node) : RuntimeBaseNode<NestedCutsceneNode>(node)
{
    private RuntimeMapCutscene? m_NestedRuntimeCutscene;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var nested = new RuntimeMapCutscene(Node.nestedCutscene, runtimeMapCutscene.sceneRoot);
        m_NestedRuntimeCutscene = nested;
        // Registered before Play, so stopping the parent also stops a nested cutscene that is
        // still under way.
        runtimeMapCutscene.AddCleanupAction(nested.Stop);
        nested.Play(MakeBindings(runtimeMapCutscene));
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        // Copied before Step, so a skip of the parent reaches the nested cutscene in the same
        // step.
        m_NestedRuntimeCutscene?.IsSkipped = runtimeMapCutscene.IsSkipped;
        m_NestedRuntimeCutscene?.Step();
        // A null cutscene gives a null state, which lands in the default case.
        switch (m_NestedRuntimeCutscene?.runState)
        {
            case RuntimeMapCutscene.RunState.Playing:
                return NodeStepResult.Busy;
            case RuntimeMapCutscene.RunState.Complete:
                m_NestedRuntimeCutscene = null;
                return Finish(runtimeMapCutscene);
            default:
                // Includes a missing cutscene, which would never end.
                m_NestedRuntimeCutscene = null;
                return NodeStepResult.RequestScriptAbort;
        }
    }

    private List<RuntimeBinding> MakeBindings(RuntimeMapCutscene run)
    {
        var bindings = new List<RuntimeBinding>();
        if (!Node.ValidateBindingParamsList())
        {
            DebugUtils.LogError(
                $"NestedCutscene [{Node.nestedCutscene}] binding params are out of sync with the bindings (reload "
                + "parent cutscene in the cutscene editor).  Attempting to run with no params.");
            return bindings;
        }
        foreach (var (name, param) in Node.nestedCutsceneBindingNames.Zip(Node.nestedCutsceneBindingParams))
        {
            // A parameter without a value is left out, and the others are still passed.
            if (run.ReadOrNull(param) is { } value)
                bindings.Add(new RuntimeBinding(name, value));
        }
        return bindings;
    }
}
