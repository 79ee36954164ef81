/*
 * Inspects a finished GraphDraft node by node and throws the draft's refusal at the first fault.
 * For each node, Run gathers everything that leads to it, then FindFault looks at its settings:
 * values fixed in the scene are compared with known names, and bound ones with what earlier nodes
 * write or the scene declares. The known names are collected from the build when first needed and
 * then kept, so content and tables must be complete before the first check.
 */
using System.Reflection;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Checks that a scene can be played: bindings are set before they are used, every node is reachable, there are no
/// cycles, and all names exist.
/// </summary>
internal sealed class GraphCheck(ContentBuild build)
{
    /// <summary>
    /// Clips of all skeletons go into one set, so a name passes if any figure has it, not
    /// necessarily the one that the node moves.
    /// </summary>
    private readonly Lazy<HashSet<string>> m_Animations = new(() => [.. build.Content.FindAll<SkeletonData>()
        .SelectMany(static data => data.Clips).Select(static clip => clip.Name)]);

    private readonly Lazy<HashSet<string>> m_Sounds = new(() => [.. build.Content.FindAll<SoundBank>()
        .SelectMany(static bank => bank.Events).Select(static happens => happens.Path)]);

    private readonly Lazy<HashSet<string>> m_Conversations = new(() =>
        [.. NamesIn(build, "conversations"), .. NamesIn(build, "talks")]);

    /// <summary>
    /// Maps each place to the names of its looks. Two rows with the same name make ToDictionary
    /// throw.
    /// </summary>
    private readonly Lazy<Dictionary<string, HashSet<string>>> m_Places = new(() => build.Tables
        .RowsOf("mapItemGroups").ToDictionary(
            static row => row!["name"]!.ToString(),
            static row => row!["items"]!.AsArray().Select(static item => item!["name"]!.ToString()).ToHashSet()));

    public void Run(GraphDraft draft)
    {
        var graph = draft.Graph;
        foreach (var node in graph.nodes)
        {
            var before = FindBefore(graph, node);
            // Nodes without input ports are exempt, since nothing can be connected to them;
            // GraphDraft.Note can add such nodes.
            if (node.GetInputPorts.Count > 0 && !before.Exists(static earlier => earlier is StartNode))
                throw draft.Refuse(node, "nothing leads to it");
            if (before.Contains(node))
                throw draft.Refuse(node, "it leads back to itself");
            if (FindFault(graph, node, before) is { } fault)
                throw draft.Refuse(node, fault);
        }
    }

    /// <summary>
    /// Rows without a name are known by their lookup. A row with neither adds an empty text, which
    /// does no harm because FindFault returns before it looks up an empty one.
    /// </summary>
    private static HashSet<string> NamesIn(ContentBuild build, string table) =>
        [.. build.Tables.RowsOf(table).Select(static row => (row!["name"] ?? row["lookup"] ?? "").ToString())];

    /// <summary>Returns all nodes that can run before this one.</summary>
    private static List<BaseNode> FindBefore(MapCutscene graph, BaseNode node)
    {
        var found = new List<BaseNode>();
        // The node itself is on the stack but not in the list. It gets into the list only when a
        // path leads back to it, which is how Run recognises a cycle.
        var waiting = new Stack<BaseNode>([node]);
        while (waiting.TryPop(out var next))
        {
            foreach (var earlier in next.connections.Select(static connection => connection.outputNode!))
            {
                // Each node is followed once, so the search ends even in a cycle, and branches
                // that meet again are not walked twice.
                if (found.Contains(earlier))
                    continue;
                found.Add(earlier);
                waiting.Push(earlier);
            }
        }
        return found;
    }

    /// <summary>Names of output bindings, found by the names of the fields.</summary>
    private static IEnumerable<string> WrittenBy(BaseNode node) => node is CharacterInitNode cast
        ? cast.charactersToFind.Select(static template => template!.Name)
        : node.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(static field => field.FieldType == typeof(string)
                && field.Name.EndsWith("bindingName", StringComparison.OrdinalIgnoreCase))
            .Select(field => (string)field.GetValue(node)!);

    /// <summary>All texts are stored alike; other types must match.</summary>
    private static bool IsText(BindingType type) => type is BindingType.String or BindingType.ConversationName
        or BindingType.MapGroup or BindingType.MapState;

    /// <summary>
    /// Checks the params first, then the plain lists of animation names, and returns the first
    /// fault or null.
    /// </summary>
    private string? FindFault(MapCutscene graph, BaseNode node, List<BaseNode> before)
    {
        foreach (var (field, param) in GraphDraft.ParamsOf(node))
        {
            var fault = param.isLocalValue
                ? FindFault(node, field, param.localValue)
                : FindFault(graph, param, before);
            if (fault is not null)
                return $"{field}: {fault}";
        }
        // A single string is no IEnumerable<string>, so only lists and arrays of names are read
        // here; null and other types count as empty.
        var names = node.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(static field => IsAnimation(field.Name))
            .SelectMany(field => field.GetValue(node) as IEnumerable<string> ?? []);
        return names.FirstOrDefault(name => !m_Animations.Value.Contains(name)) is { } unknown
            ? $"no figure has an animation \"{unknown}\""
            : null;
    }

    private static string? FindFault(MapCutscene graph, NodeParam param, List<BaseNode> before)
    {
        var name = param.runtimeBindingName;
        // An empty name means that nothing is bound. A writer on any path to this node is enough,
        // and its type is not compared; only bindings declared by the scene are compared below.
        if (name.Length == 0 || before.Exists(earlier => WrittenBy(earlier).Contains(name)))
            return null;
        return graph.bindings.Find(binding => binding.name == name) switch
        {
            null => $"nobody tells the scene \"{name}\" before",
            { } known when known.type != param.type && !(IsText(known.type) && IsText(param.type)) =>
                $"\"{name}\" is a {known.type}, not a {param.type}",
            _ => null,
        };
    }

    private static bool IsAnimation(string field) => field.StartsWith("animName", StringComparison.Ordinal);

    /// <summary>
    /// Checks a value written into the scene. Types without a case below, such as numbers, pass,
    /// and so does an empty text.
    /// </summary>
    private string? FindFault(BaseNode node, string field, BindingValue value)
    {
        // Sounds keep their path in a field of their own.
        var text = value.type == BindingType.FMODEventRef ? value.fmodEventRefValue : value.stringValue;
        if (text.Length == 0)
            return null;
        // A look is checked only against a place fixed in the same node. If that place is bound or
        // unknown, the look passes here; an unknown place is reported for its own param. Animation
        // names in an AnimatorNode are not checked.
        return value.type switch
        {
            BindingType.FMODEventRef when !m_Sounds.Value.Contains(text) => $"there is no sound \"{text}\"",
            BindingType.ConversationName when !m_Conversations.Value.Contains(text) =>
                $"there is no conversation \"{text}\"",
            BindingType.MapGroup when !m_Places.Value.ContainsKey(text) => $"there is no place \"{text}\"",
            BindingType.MapState when PlaceOf(node) is { } place && m_Places.Value.TryGetValue(place, out var looks)
                && !looks.Contains(text) => $"{place} has no look \"{text}\"",
            BindingType.String when IsAnimation(field) && node is not AnimatorNode
                && !m_Animations.Value.Contains(text) => $"no figure has an animation \"{text}\"",
            _ => null,
        };
    }

    /// <summary>Null for a place that is only known when the scene plays.</summary>
    private static string? PlaceOf(BaseNode node) => GraphDraft.ParamsOf(node)
        .Where(static entry => entry.Param is { type: BindingType.MapGroup, isLocalValue: true })
        .Select(static entry => entry.Param.localValue.stringValue).FirstOrDefault();
}
