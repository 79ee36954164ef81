using System.Runtime.CompilerServices;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Position in a scene to which further nodes are connected. Nodes after the same step run in parallel.
/// </summary>
internal readonly record struct GraphStep(GraphDraft Graph, BaseNode Node, int Output = BaseNode.kOutputDone)
{
    /// <param name="node">New node, or one that is already connected to others.</param>
    /// <param name="input">Input port, for nodes with several.</param>
    public GraphStep Then(
        BaseNode node, int input = BaseNode.kInputStart, [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0)
    {
        Graph.Connect(this, node, input, new(file, line));
        return new(Graph, node);
    }

    /// <summary>Selects another output of the node, by the name of its port or the beginning of that name.</summary>
    public GraphStep On(string output)
    {
        var ports = Node.GetOutputPorts;
        var found = Enumerable.Range(0, ports.Count)
            .Where(i => ports[i].StartsWith(output, StringComparison.OrdinalIgnoreCase)).ToArray();
        if (found.Length == 0)
            throw Graph.Refuse(Node, $"it has no output \"{output}\", but {string.Join(", ", ports)}");
        return this with { Output = found[0] };
    }

    /// <summary>Waits for a number of seconds.</summary>
    public GraphStep Wait(
        float least, float? most = null, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Then(new TimeDelayNode { name = "Wait", seconds = Param.Of(least, most ?? least) }, 0, file, line);

    /// <summary>Plays another scene to its end, with its inputs.</summary>
    public GraphStep Play(
        GraphDraft other, (string Name, NodeParam Value)[] values, [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0)
    {
        var node = new NestedCutsceneNode { nestedCutscene = other.Graph };
        foreach (var declared in other.Graph.bindings)
        {
            var given = Array.Find(values, value => value.Name == declared.name).Value;
            if (given is null && !declared.hasDefault)
                throw Graph.Refuse(new GraphDraft.SourceLine(file, line), $"{other.Graph} needs \"{declared.name}\"");
            node.nestedCutsceneBindingNames.Add(declared.name);
            node.nestedCutsceneBindingTypes.Add(declared.type);
            node.nestedCutsceneBindingParams.Add(
                given ?? new NodeParam { _type = declared.type, localValue = declared.defaultValue });
        }
        if (Array.Find(values, value => !node.nestedCutsceneBindingNames.Contains(value.Name)) is { Name: { } unknown })
            throw Graph.Refuse(new GraphDraft.SourceLine(file, line), $"{other.Graph} does not ask for \"{unknown}\"");
        return Then(node, 0, file, line);
    }
}
