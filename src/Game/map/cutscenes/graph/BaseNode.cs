namespace Marrowick.Game;

/// <summary>
/// One thing that happens in a scene, as it was authored. What happens while it is played keeps its
/// <see cref="RuntimeBaseNode"/>.
/// </summary>
public class BaseNode
{
    public const int kInputStart = 0;
    public const int kOutputDone = 0;

    public string name = "";

    /// <summary>Those that end here.</summary>
    public List<Connection> connections = [];

    /// <summary>By their numbers.</summary>
    public virtual IReadOnlyList<string> GetInputPorts => ["start"];

    /// <inheritdoc cref="GetInputPorts"/>
    public virtual IReadOnlyList<string> GetOutputPorts => ["done"];

    /// <summary>What it does, in one line.</summary>
    public virtual string WindowTitle => name;

    public virtual RuntimeBaseNode? CreateRuntimeNode()
    {
        DebugUtils.LogError("should have overridden this");
        return null;
    }

    /// <summary>Its scene has been read.</summary>
    /// <param name="nodes">All of them, in their places; null for one that could not be read.</param>
    protected internal virtual void OnEnable(IReadOnlyList<BaseNode?> nodes)
    {
        connections ??= [];
        foreach (var connection in connections)
        {
            connection.inputNode = this;
            connection.outputNode = nodes.ElementAtOrDefault(connection.m_OutputNodeIdx);
        }
        connections.RemoveAll(static connection => connection.outputNode is null);
    }
}
