namespace Marrowick.Game;

/// <summary>Authored step of a cutscene. Runtime state is kept in its <see cref="RuntimeBaseNode"/>.</summary>
public class BaseNode
{
    public const int kInputStart = 0;
    public const int kOutputDone = 0;

    public string name = "";

    /// <summary>Incoming connections.</summary>
    public List<Connection> connections = [];

    /// <summary>Names of the inputs, by index.</summary>
    public virtual IReadOnlyList<string> GetInputPorts => ["start"];

    /// <inheritdoc cref="GetInputPorts"/>
    public virtual IReadOnlyList<string> GetOutputPorts => ["done"];

    /// <summary>One-line description.</summary>
    public virtual string WindowTitle => name;

    public virtual RuntimeBaseNode? CreateRuntimeNode()
    {
        DebugUtils.LogError("should have overridden this");
        return null;
    }

    /// <summary>Resolves references after the cutscene has been loaded.</summary>
    /// <param name="nodes">All nodes by index; null for nodes that could not be read.</param>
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
