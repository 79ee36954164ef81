namespace Marrowick.Game;

/// <summary>What a node does while its scene is played.</summary>
public abstract class RuntimeBaseNode
{
    public readonly BaseNode baseNode;

    /// <summary>Which inputs something has come in by since it last began.</summary>
    public readonly bool[] inputLatches;

    private readonly List<OutputConnection>?[] m_OutputConnections;

    protected RuntimeBaseNode(BaseNode node)
    {
        baseNode = node;
        inputLatches = new bool[node.GetInputPorts.Count];
        m_OutputConnections = new List<OutputConnection>?[node.GetOutputPorts.Count];
    }

    /// <summary>How often it has begun.</summary>
    internal int Activations { get; set; }

    /// <summary>Asked once a frame while it rests.</summary>
    public virtual bool ShouldActivate()
    {
        if (inputLatches.Length <= 1)
            return inputLatches is [true];
        DebugUtils.LogError("A node with >1 inputs needs a derived ShouldActivate() function");
        return false;
    }

    /// <summary>It begins. Whoever overrides this calls the base first.</summary>
    public virtual void OnActivate(RuntimeMapCutscene runtimeMapCutscene) => ClearInputLatches();

    /// <summary>Once a frame from then on, for the first time in the same frame.</summary>
    public virtual NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => NodeStepResult.Done;

    public void ClearInputLatches() => Array.Clear(inputLatches);

    public void SetInputLatchAtIdx(int inputIdx)
    {
        if (inputIdx >= 0 && inputIdx < inputLatches.Length)
            inputLatches[inputIdx] = true;
        else
            DebugUtils.LogError($"input index out of range: {inputIdx} / {inputLatches.Length}");
    }

    /// <summary>Null when nothing follows.</summary>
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

    /// <summary>The usual end: what is connected to the first output comes next.</summary>
    protected NodeStepResult Finish(RuntimeMapCutscene runtimeMapCutscene)
    {
        runtimeMapCutscene.FireOutput(this, BaseNode.kOutputDone);
        return NodeStepResult.Done;
    }

    public readonly record struct OutputConnection(RuntimeBaseNode inputNode, int inputIdx);
}
