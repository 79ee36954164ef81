using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Cutscene in town: a graph of nodes, each of which does one thing. It is never modified at runtime; each run has a
/// <see cref="RuntimeMapCutscene"/>.
/// </summary>
public sealed class MapCutscene : DataAsset
{
    /// <summary>Values that the caller can provide.</summary>
    public List<CutsceneBinding> bindings = [];

    /// <summary>Nodes triggered in the same frame start in this order.</summary>
    public List<BaseNode> nodes = [];

    public override string ToString() => Name;

    protected override void Loaded()
    {
        bindings ??= [];
        nodes ??= [];
        BaseNode?[] stored = [.. nodes];
        // Unreadable nodes are removed only after all connections are resolved, which refer to nodes by index.
        nodes.RemoveAll(static node => node is null);
        foreach (var node in nodes)
            node.OnEnable(stored);
    }
}
