namespace Marrowick.Engine;

/// <summary>Makes deep copies of object trees. References inside the tree point into the copy, others stay.</summary>
internal sealed class TreeCopier
{
    private readonly Dictionary<EngineObject, EngineObject> m_Copies = [];

    private TreeCopier() { }

    public static SceneObject Copy(SceneObject source)
    {
        var copier = new TreeCopier();
        var root = copier.CopyShells(source, null);
        foreach (var (original, copy) in copier.m_Copies)
        {
            if (original is Component)
                TypeShape.For(original.GetType()).CopyFields(original, copy, copier);
        }
        return root;
    }

    public EngineObject Follow(EngineObject target) => m_Copies.GetValueOrDefault(target, target);

    /// <summary>Objects and components without their values: only when all are there can references be followed.</summary>
    private SceneObject CopyShells(SceneObject source, SceneObject? parent)
    {
        var transform = (Transform)TypeShape.For(source.Transform.GetType()).Create();
        var copy = SceneObject.Draft(source.Name, parent, transform);
        copy.Tag = source.Tag;
        copy.Layer = source.Layer;
        copy.IsActive = source.IsActive;
        m_Copies.Add(source, copy);
        m_Copies.Add(source.Transform, transform);
        foreach (var component in source.Components)
        {
            if (!component.IsDoomed && !ReferenceEquals(component, source.Transform))
                m_Copies.Add(component, copy.AddComponent(component.GetType()));
        }
        foreach (var child in source.Children)
        {
            if (!child.IsDoomed)
                CopyShells(child, copy);
        }
        return copy;
    }
}
