using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// A scene that is played in town: nodes that do one thing each, and connections that tell what comes next. The game
/// never changes it; each time it is played a <see cref="RuntimeMapCutscene"/> of its own does the work.
/// </summary>
public sealed class MapCutscene : DataAsset
{
    /// <summary>What whoever plays it may hand over.</summary>
    public List<CutsceneBinding> bindings = [];

    /// <summary>In this order they begin when several begin at once.</summary>
    public List<BaseNode> nodes = [];

    public override string ToString() => Name;

    protected override void Loaded()
    {
        bindings ??= [];
        nodes ??= [];
        BaseNode?[] stored = [.. nodes];
        // A node that could not be read keeps its place until all connections have found theirs.
        nodes.RemoveAll(static node => node is null);
        foreach (var node in nodes)
            node.OnEnable(stored);
    }
}
