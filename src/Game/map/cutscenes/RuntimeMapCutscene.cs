using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays a scene once. Its owner calls <see cref="Step"/> in each frame. What a node sets off begins in the next one,
/// and what nodes change outside they have put right by <see cref="AddCleanupAction"/>, however the scene ends.
/// </summary>
public sealed class RuntimeMapCutscene
{
    /// <summary>No node begins as often as this unless the scene goes round in circles.</summary>
    private const int MostActivations = 1000;

    private readonly HashSet<RuntimeBaseNode> m_ActiveNodes = [];
    private readonly List<FiredConnection> m_FiredConnections = [];
    private readonly List<Action> m_CleanupActions = [];
    private readonly List<RuntimeBaseNode> m_UtilListForStep = [];
    private List<RuntimeBinding> m_RuntimeBindings = [];

    public RuntimeMapCutscene(MapCutscene? mapCutscene, SceneObject? sceneRoot)
    {
        (this.mapCutscene, this.sceneRoot) = (mapCutscene, sceneRoot);
        if (mapCutscene == null)
        {
            Log.Error("mapCutscene is null! sceneRoot: " + SceneNodeView.Describe(sceneRoot));
            return;
        }
        var made = new Dictionary<BaseNode, RuntimeBaseNode>();
        foreach (var node in mapCutscene.nodes)
        {
            if (node.CreateRuntimeNode() is not { } runtimeNode)
                continue;
            runtimeNodes.Add(runtimeNode);
            made[node] = runtimeNode;
        }
        foreach (var runtimeNode in runtimeNodes)
        {
            foreach (var connection in runtimeNode.baseNode.connections)
            {
                if (connection.outputNode is { } sender && made.TryGetValue(sender, out var from))
                    from.AddOutputConnection(connection.outputIdx, new(runtimeNode, connection.inputIdx));
            }
        }
    }

    public enum RunState
    {
        None,
        Playing,

        /// <summary>Stopped, aborted, or refused because something was not handed over.</summary>
        UserCancel,
        Complete,
    }

    public MapCutscene? mapCutscene { get; }

    /// <summary>Whose scene it is played in. What nodes make belongs there.</summary>
    public SceneObject? sceneRoot { get; }

    public RunState runState { get; private set; }

    /// <summary>All values that are known by now.</summary>
    public IReadOnlyList<RuntimeBinding> runtimeBindings => m_RuntimeBindings;

    /// <summary>In the order of the scene's nodes.</summary>
    public List<RuntimeBaseNode> runtimeNodes { get; } = [];

    /// <param name="bindingValues">What is offered. Of two with one name the first counts.</param>
    public void Play(IReadOnlyList<RuntimeBinding>? bindingValues)
    {
        if (runState != RunState.None || mapCutscene == null)
            return;
        m_RuntimeBindings = [];
        foreach (var declared in mapCutscene.bindings)
        {
            if (bindingValues?.FirstOrDefault(offered => offered.name == declared.name) is { value: not null } given)
                m_RuntimeBindings.Add(given);
            else if (declared.hasDefault)
                m_RuntimeBindings.Add(new(declared.name, declared.defaultValue));
            else
            {
                DebugUtils.LogError($"Required binding [{declared.name}] in [{mapCutscene.Name}] doesn't have a "
                    + "runtime value!  Aborting Cutscene.Play()");
                runState = RunState.UserCancel;
                return;
            }
        }
        runState = RunState.Playing;
        foreach (var start in runtimeNodes.Where(static node => node is RuntimeStartNode))
            Begin(start);
    }

    /// <summary>One frame.</summary>
    public void Step()
    {
        if (runState != RunState.Playing)
            return;
        m_UtilListForStep.Clear();
        foreach (var node in runtimeNodes)
        {
            if (!m_ActiveNodes.Contains(node) && node.ShouldActivate())
                m_UtilListForStep.Add(node);
        }
        foreach (var node in m_UtilListForStep)
        {
            if (!Begin(node))
                return;
        }
        if (m_ActiveNodes.Count == 0)
        {
            End(RunState.Complete);
            return;
        }

        m_UtilListForStep.Clear();
        foreach (var node in m_ActiveNodes)
        {
            var result = Guarded(node, static (node, run) => node.OnStep(run));
            // A node may also have stopped the scene by other ways, and then nobody would put right what came later.
            if (result == NodeStepResult.RequestScriptAbort || runState != RunState.Playing)
            {
                Stop();
                return;
            }
            if (result == NodeStepResult.Done)
                m_UtilListForStep.Add(node);
        }
        m_ActiveNodes.ExceptWith(m_UtilListForStep);
        foreach (var (node, inputIdx) in m_FiredConnections)
            node.SetInputLatchAtIdx(inputIdx);
        m_FiredConnections.Clear();
    }

    /// <summary>It ends where it is.</summary>
    public void Stop()
    {
        if (runState == RunState.Playing)
            End(RunState.UserCancel);
    }

    /// <summary>What is connected there begins in the next frame. Nodes also call it later, from callbacks.</summary>
    public void FireOutput(RuntimeBaseNode outputNode, int outputIdx)
    {
        foreach (var connection in outputNode.GetOutputConnectionsAtIdx(outputIdx) ?? [])
            m_FiredConnections.Add(new(connection.inputNode, connection.inputIdx));
    }

    /// <summary>A value that is known already is replaced where it lies, so also with whoever handed it over.</summary>
    public void SetRuntimeBinding(RuntimeBinding runtimeBinding)
    {
        if (m_RuntimeBindings.Find(known => known.name == runtimeBinding.name) is { } known)
            known.value = runtimeBinding.value;
        else
            m_RuntimeBindings.Add(runtimeBinding);
    }

    /// <summary>Does nothing without a name.</summary>
    public void SetRuntimeBinding(string? name, BindingValue value)
    {
        if (!string.IsNullOrEmpty(name))
            SetRuntimeBinding(new RuntimeBinding(name, value));
    }

    /// <summary>What the setting means now; an empty value when nobody knows it, which is reported.</summary>
    public BindingValue Read(NodeParam param) => ReadOrNull(param) ?? new(param.type);

    /// <param name="nullOk">Nobody reports a name that the scene does not know.</param>
    public BindingValue? ReadOrNull(NodeParam param, bool nullOk = false) =>
        param.GetRuntimeNodeParam(m_RuntimeBindings, nullOk)?.value;

    /// <summary>Called once, when the scene ends in whatever way; at once when it has ended.</summary>
    public void AddCleanupAction(Action? callback)
    {
        if (callback is null)
            return;
        if (runState is RunState.UserCancel or RunState.Complete)
            InvokeUtils.ProtectedInvoke(callback);
        else
            m_CleanupActions.Add(callback);
    }

    /// <summary>Only when the scene is stopped before its end: for what it would have put right itself.</summary>
    public void AddStopAction(Action callback) => AddCleanupAction(() =>
    {
        if (runState == RunState.UserCancel)
            callback();
    });

    /// <returns>False when the scene has ended because of it.</returns>
    private bool Begin(RuntimeBaseNode node)
    {
        if (++node.Activations > MostActivations)
        {
            DebugUtils.LogError(
                $"Aborting cutscene '{mapCutscene}': it goes round in circles at '{node.baseNode.name}'");
            Stop();
            return false;
        }
        m_ActiveNodes.Add(node);
        Guarded(node, static (node, run) =>
        {
            node.OnActivate(run);
            return NodeStepResult.Busy;
        });
        return runState == RunState.Playing;
    }

    /// <summary>A fault would come again in each frame, and the town would never be free.</summary>
    private NodeStepResult Guarded(RuntimeBaseNode node, Func<RuntimeBaseNode, RuntimeMapCutscene, NodeStepResult> act)
    {
        try
        {
            return act(node, this);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                $"Aborting cutscene '{mapCutscene}' at '{node.baseNode.name}'", forwardedException: fault);
            Stop();
            return NodeStepResult.RequestScriptAbort;
        }
    }

    private void End(RunState state)
    {
        runState = state;
        for (var i = 0; i < m_CleanupActions.Count; i++)
            InvokeUtils.ProtectedInvoke(m_CleanupActions[i]);
        m_CleanupActions.Clear();
    }

    private readonly record struct FiredConnection(RuntimeBaseNode node, int inputIdx);
}
