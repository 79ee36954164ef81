namespace Marrowick.Engine;

/// <summary>
/// Names for everything in a row of trees, by which references find their targets: "Menu/Close" for an object,
/// "Menu/Close:Button" for a component. What would share a name is counted on: "Menu/Close#2".
/// </summary>
internal sealed class TreeNames
{
    private readonly Dictionary<string, EngineObject> m_Targets = [];
    private readonly Dictionary<string, int> m_Counts = [];

    public TreeNames(IEnumerable<SceneObject> roots)
    {
        foreach (var root in roots)
            Add(root, "");
    }

    public IReadOnlyDictionary<string, EngineObject> Targets => m_Targets;

    private void Add(SceneObject target, string above)
    {
        var name = Add(above + target.Name, target);
        foreach (var component in target.Components)
            Add($"{name}:{ClassTable.NameOf(component.GetType())}", component);
        foreach (var child in target.Children)
            Add(child, name + "/");
    }

    private string Add(string name, EngineObject target)
    {
        var unique = name;
        while (!m_Targets.TryAdd(unique, target))
        {
            var count = m_Counts.GetValueOrDefault(name, 1) + 1;
            m_Counts[name] = count;
            unique = $"{name}#{count}";
        }
        return unique;
    }
}
