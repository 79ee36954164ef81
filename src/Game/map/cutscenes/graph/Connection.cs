using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads from an output of one node to an input of another. The latter keeps it.</summary>
public sealed class Connection
{
    [NonSerialized] public BaseNode? inputNode;
    public int inputIdx;
    [NonSerialized] public BaseNode? outputNode;
    public int outputIdx;

    /// <summary>The place of <see cref="outputNode"/> in its scene.</summary>
    [Authored] internal int m_OutputNodeIdx = -1;
}
