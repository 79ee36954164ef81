using System.Runtime.CompilerServices;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A place in a scene from where it goes on. Two things that follow one step happen side by side.</summary>
internal readonly record struct GraphStep(GraphDraft Graph, BaseNode Node, int Output = BaseNode.kOutputDone)
{
    /// <param name="node">A new one, or one that others lead to already.</param>
    /// <param name="input">Only some nodes have several.</param>
    public GraphStep Then(
        BaseNode node, int input = BaseNode.kInputStart, [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0)
    {
        Graph.Connect(this, node, input, new(file, line));
        return new(Graph, node);
    }

    /// <summary>The same node, by another of its outputs: as its port is called, or the beginning of that.</summary>
    public GraphStep On(string output)
    {
        var ports = Node.GetOutputPorts;
        var found = Enumerable.Range(0, ports.Count)
            .Where(i => ports[i].StartsWith(output, StringComparison.OrdinalIgnoreCase)).ToArray();
        if (found.Length == 0)
            throw Graph.Refuse(Node, $"it has no output \"{output}\", but {string.Join(", ", ports)}");
        return this with { Output = found[0] };
    }

    /// <summary>Seconds.</summary>
    public GraphStep Wait(
        float least, float? most = null, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Then(new TimeDelayNode { name = "Wait", seconds = Param.Of(least, most ?? least) }, 0, file, line);

    /// <summary>Another scene, to its end, with what that wants to know.</summary>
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
