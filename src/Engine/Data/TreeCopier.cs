namespace Marrowick.Engine;

/// <summary>
/// Makes deep copies of object trees. References inside the tree point into the copy, others stay as they are.
/// </summary>
internal sealed class TreeCopier
{
    [ThreadStatic]
    private static TreeCopier? s_Spare;

    private readonly Dictionary<EngineObject, EngineObject> m_Copies = [];

    private TreeCopier() { }

    public static SceneObject Copy(SceneObject source)
    {
        var copier = s_Spare ?? new TreeCopier();
        // A constructor may copy something itself.
        s_Spare = null;
        try
        {
            return copier.CopyTree(source);
        }
        finally
        {
            copier.m_Copies.Clear();
            s_Spare = copier;
        }
    }

    public EngineObject Follow(EngineObject target) => m_Copies.GetValueOrDefault(target, target);

    private SceneObject CopyTree(SceneObject source)
    {
        var root = CopyShells(source, null);
        foreach (var (original, copy) in m_Copies)
        {
            if (original is Component)
                TypeShape.For(original.GetType()).CopyFields(original, copy, this);
        }
        return root;
    }

    /// <summary>
    /// Copies objects and components without their values, which can only be set when all targets of references exist.
    /// </summary>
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
