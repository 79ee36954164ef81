using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Connection from an output of one node to an input of another, which stores it.</summary>
public sealed class Connection
{
    [NonSerialized] public BaseNode? inputNode;
    public int inputIdx;
    [NonSerialized] public BaseNode? outputNode;
    public int outputIdx;

    /// <summary>Index of <see cref="outputNode"/> in the cutscene.</summary>
    [Authored] internal int m_OutputNodeIdx = -1;
}
