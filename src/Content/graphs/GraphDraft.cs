/*
 * Collects the nodes, connections and bindings of a MapCutscene while code describes it. Begin
 * adds the start node and returns a GraphStep, whose Then comes back to Connect for each further
 * node. Every node is stored with the source line that first added it, so that a refusal, also a
 * later one by GraphCheck, points there. Declare inputs with Needs and Takes before another scene
 * plays this one, because GraphStep.Play reads the bindings at that moment.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Cutscene that is being written. It may be referred to at once; <see cref="GraphCheck"/> checks it when all content
/// exists.
/// </summary>
internal sealed class GraphDraft
{
    /// <summary>
    /// Also tells which nodes are already in the graph.
    /// </summary>
    private readonly Dictionary<BaseNode, SourceLine> m_Lines = [];

    public GraphDraft(string name, BundleDraft bundle)
    {
        Graph = new MapCutscene { Name = name };
        bundle.Add(name, Graph);
    }

    public MapCutscene Graph { get; }

    /// <summary>Declares required inputs of the scene.</summary>
    public GraphDraft Needs(BindingType type, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            Graph.bindings.Add(new CutsceneBinding { type = type, name = name });
        return this;
    }

    /// <summary>Declares an optional input of the scene.</summary>
    public GraphDraft Takes(BindingType type, string name, NodeParam? usual = null)
    {
        // Without a usual value, the default is a blank value of the type, so the input stays
        // optional. Fit returns null for a value that cannot become that type.
        var value = usual is null ? new BindingValue(type) : Param.Fit(usual.localValue, type);
        Graph.bindings.Add(new CutsceneBinding
        {
            type = type,
            name = name,
            defaultValue = value ?? throw new ArgumentException($"{Graph}: \"{name}\" cannot usually be {usual}."),
        });
        return this;
    }

    /// <param name="holdsTown">Whether the town ignores taps and hides its buttons until the scene ends.</param>
    public GraphStep Begin(
        bool holdsTown, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        var start = new StartNode { name = "Start", disablePlayerMapInput = holdsTown, hideHUD = holdsTown };
        Add(start, new(file, line));
        return new(this, start);
    }

    /// <summary>Adds a node without an incoming connection.</summary>
    public void Note(BaseNode node, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(node, new(file, line));

    /// <summary>Continues when all of the steps are done.</summary>
    public GraphStep Join(GraphStep[] steps, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        var join = new BooleanLogicNode { inputCount = steps.Length };
        // Step i goes to input i: three steps fill the inputs 0, 1 and 2. At least one step is
        // needed, since the join enters the graph only by being connected.
        foreach (var (i, step) in steps.Index())
            step.Then(join, i, file, line);
        return new(this, join);
    }

    public InvalidOperationException Refuse(BaseNode node, string fault) =>
        Refuse(m_Lines.GetValueOrDefault(node), $"{Describe(node)}: {fault}");

    public InvalidOperationException Refuse(SourceLine line, string fault) => new($"{line}: {Graph}: {fault}.");

    internal void Connect(GraphStep from, BaseNode node, int input, SourceLine line)
    {
        Add(node, line);
        // The step's own node must already be in the graph for its index to be found. Stored
        // indices hold only while nodes are appended and never moved or removed.
        node.connections.Add(new Connection
        {
            inputNode = node, inputIdx = input, outputNode = from.Node, outputIdx = from.Output,
            m_OutputNodeIdx = Graph.nodes.IndexOf(from.Node),
        });
    }

    /// <summary>All settings of a node, including those in its lists.</summary>
    internal static IEnumerable<(string Field, NodeParam Param)> ParamsOf(BaseNode node)
    {
        // Entries of a list all come under the name of their field, so names can repeat.
        foreach (var field in node.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (field.GetValue(node) is NodeParam param)
                yield return (field.Name, param);
            foreach (var one in field.GetValue(node) as IEnumerable<NodeParam> ?? [])
                yield return (field.Name, one);
        }
    }

    private static string Describe(BaseNode node) => node.name.Length > 0 ? $"{node.GetType().Name} \"{node.name}\""
        : node.GetType().Name;

    private void Add(BaseNode node, SourceLine line)
    {
        // A node with several incoming connections arrives here repeatedly; it is listed and
        // fitted once, and keeps its first line.
        if (!m_Lines.TryAdd(node, line))
            return;
        Graph.nodes.Add(node);
        // The caller's params have replaced those that the node was created with, so a fresh node
        // of the same class shows which type each field expects. This needs a constructor without
        // parameters and at most one param per field in a fresh node.
        var wanted = ParamsOf((BaseNode)Activator.CreateInstance(node.GetType())!)
            .ToDictionary(static entry => entry.Field, static entry => entry.Param.type);
        // Lets the nodes set the expected types of their lists.
        node.OnEnable(Graph.nodes);
        foreach (var (field, param) in ParamsOf(node))
        {
            // List entries that a fresh node lacks keep the type they have after OnEnable.
            if (wanted.TryGetValue(field, out var type))
                param.type = type;
            if (param.localValue.type != BindingType.None)
            {
                // A failed fit throws before the assignment, so the message still shows the value
                // as it was given.
                param.localValue = Param.Fit(param.localValue, param.type)
                    ?? throw Refuse(node, $"{field} wants a {param.type} and gets \"{param.localValue}\"");
            }
        }
    }

    internal readonly record struct SourceLine(string File, int Line)
    {
        /// <summary>
        /// The compiler passes a full path; the file name is enough for a message.
        /// </summary>
        public override string ToString() => $"{Path.GetFileName(File)}, line {Line}";
    }
}
