namespace Marrowick.Game;

/// <summary>Runtime state and behaviour of a node while its cutscene is playing.</summary>
public abstract class RuntimeBaseNode
{
    public readonly BaseNode baseNode;

    /// <summary>Inputs that have been triggered since the node last started.</summary>
    public readonly bool[] inputLatches;

    private readonly List<OutputConnection>?[] m_OutputConnections;

    protected RuntimeBaseNode(BaseNode node)
    {
        baseNode = node;
        inputLatches = new bool[node.GetInputPorts.Count];
        m_OutputConnections = new List<OutputConnection>?[node.GetOutputPorts.Count];
    }

    /// <summary>Number of times the node has started.</summary>
    internal int Activations { get; set; }

    /// <summary>Returns whether to start the node. Called every frame while it is idle.</summary>
    public virtual bool ShouldActivate()
    {
        if (inputLatches.Length <= 1)
            return inputLatches is [true];
        DebugUtils.LogError("A node with >1 inputs needs a derived ShouldActivate() function");
        return false;
    }

    /// <summary>Starts the node. Overrides must call the base method first.</summary>
    public virtual void OnActivate(RuntimeMapCutscene runtimeMapCutscene) => ClearInputLatches();

    /// <summary>Updates the node every frame, including the one in which it starts.</summary>
    public virtual NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => NodeStepResult.Done;

    public void ClearInputLatches() => Array.Clear(inputLatches);

    public void SetInputLatchAtIdx(int inputIdx)
    {
        if (inputIdx >= 0 && inputIdx < inputLatches.Length)
            inputLatches[inputIdx] = true;
        else
            DebugUtils.LogError($"input index out of range: {inputIdx} / {inputLatches.Length}");
    }

    /// <summary>Returns null when nothing is connected to the output.</summary>
    public IReadOnlyList<OutputConnection>? GetOutputConnectionsAtIdx(int outputIdx)
    {
        if (outputIdx >= 0 && outputIdx < m_OutputConnections.Length)
            return m_OutputConnections[outputIdx];
        DebugUtils.LogError($"output index out of range: {outputIdx} / {m_OutputConnections.Length}");
        return null;
    }

    internal void AddOutputConnection(int outputIdx, OutputConnection connection)
    {
        if (outputIdx >= 0 && outputIdx < m_OutputConnections.Length)
            (m_OutputConnections[outputIdx] ??= []).Add(connection);
    }

    /// <summary>Ends the node in the usual way, by triggering its first output.</summary>
    protected NodeStepResult Finish(RuntimeMapCutscene runtimeMapCutscene)
    {
        runtimeMapCutscene.FireOutput(this, BaseNode.kOutputDone);
        return NodeStepResult.Done;
    }

    public readonly record struct OutputConnection(RuntimeBaseNode inputNode, int inputIdx);
}
