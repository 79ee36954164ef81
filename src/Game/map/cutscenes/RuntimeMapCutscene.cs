using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Single run of a cutscene. The owner calls <see cref="Step"/> every frame. Nodes triggered by an output start in the
/// next frame. Changes outside the cutscene are undone through <see cref="AddCleanupAction"/>, however it ends.
/// </summary>
public sealed class RuntimeMapCutscene
{
    /// <summary>Number of starts of one node at which an endless loop is assumed.</summary>
    private const int MaxActivations = 1000;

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

        /// <summary>Stopped, aborted, or refused because of a missing binding.</summary>
        UserCancel,
        Complete,
    }

    public MapCutscene? mapCutscene { get; }

    /// <summary>Object whose scene receives everything that nodes create.</summary>
    public SceneObject? sceneRoot { get; }

    public RunState runState { get; private set; }

    /// <summary>
    /// Whether the player has skipped the cutscene. Its remaining nodes still run, so that the town ends up as if it had
    /// been watched, but they wait for nobody.
    /// </summary>
    public bool IsSkipped { get; internal set; }

    /// <summary>Values known so far.</summary>
    public IReadOnlyList<RuntimeBinding> runtimeBindings => m_RuntimeBindings;

    /// <summary>Nodes that are running.</summary>
    public IReadOnlyCollection<RuntimeBaseNode> ActiveNodes => m_ActiveNodes;

    /// <summary>In the same order as the cutscene's nodes.</summary>
    public List<RuntimeBaseNode> runtimeNodes { get; } = [];

    /// <param name="bindingValues">Values for the cutscene's bindings. The first one with a given name is used.</param>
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

    /// <summary>Updates the cutscene. Call once per frame.</summary>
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
            // The node may have stopped the cutscene by other means, after which no further node may start.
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

    /// <summary>Stops the cutscene at its current point.</summary>
    public void Stop()
    {
        if (runState == RunState.Playing)
            End(RunState.UserCancel);
    }

    /// <summary>
    /// Triggers the nodes connected to the output, which start in the next frame. May also be called from callbacks.
    /// </summary>
    public void FireOutput(RuntimeBaseNode outputNode, int outputIdx)
    {
        foreach (var connection in outputNode.GetOutputConnectionsAtIdx(outputIdx) ?? [])
            m_FiredConnections.Add(new(connection.inputNode, connection.inputIdx));
    }

    /// <summary>
    /// Sets a value. An existing value is changed in place, so the caller that passed it in sees the change.
    /// </summary>
    public void SetRuntimeBinding(RuntimeBinding runtimeBinding)
    {
        if (m_RuntimeBindings.Find(known => known.name == runtimeBinding.name) is { } known)
            known.value = runtimeBinding.value;
        else
            m_RuntimeBindings.Add(runtimeBinding);
    }

    /// <summary>Sets a value. Does nothing without a name.</summary>
    public void SetRuntimeBinding(string? name, BindingValue value)
    {
        if (!string.IsNullOrEmpty(name))
            SetRuntimeBinding(new RuntimeBinding(name, value));
    }

    /// <summary>
    /// Returns the current value of the parameter. If it is unknown, logs an error and returns an empty value.
    /// </summary>
    public BindingValue Read(NodeParam param) => ReadOrNull(param) ?? new(param.type);

    /// <param name="nullOk">True to suppress the error for unknown names.</param>
    public BindingValue? ReadOrNull(NodeParam param, bool nullOk = false) =>
        param.GetRuntimeNodeParam(m_RuntimeBindings, nullOk)?.value;

    /// <summary>
    /// Registers a callback for the end of the cutscene, however it ends. Called at once if it has already ended.
    /// </summary>
    public void AddCleanupAction(Action? callback)
    {
        if (callback is null)
            return;
        if (runState is RunState.UserCancel or RunState.Complete)
            InvokeUtils.ProtectedInvoke(callback);
        else
            m_CleanupActions.Add(callback);
    }

    /// <summary>
    /// Registers a callback for a premature stop only, to undo what the cutscene would otherwise have undone itself.
    /// </summary>
    public void AddStopAction(Action callback) => AddCleanupAction(() =>
    {
        if (runState == RunState.UserCancel)
            callback();
    });

    /// <returns>False when starting the node has ended the cutscene.</returns>
    private bool Begin(RuntimeBaseNode node)
    {
        if (++node.Activations > MaxActivations)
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

    /// <summary>
    /// Runs a node and ends the cutscene if it throws. Otherwise the error would repeat every frame and the town would
    /// stay blocked.
    /// </summary>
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
