namespace Marrowick.Engine;

/// <summary>
/// Names everything in a list of trees, so that references can find it: "Menu/Close" for an object, "Menu/Close:Button"
/// for a component. Duplicates get a number: "Menu/Close#2".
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
