namespace Marrowick.Engine;

/// <summary>Combines all colliders on its object and below that are marked as parts into one.</summary>
public sealed class CompositeCollider : Collider
{
    internal override void AddOutlines(List<ColliderOutline> outlines) => AddParts(SceneObject, outlines);

    private static void AddParts(SceneObject owner, List<ColliderOutline> outlines)
    {
        foreach (var component in owner.ComponentList)
        {
            if (component is Collider { IsPart: true, IsOn: true } part and not CompositeCollider)
                part.AddOutlines(outlines);
        }
        foreach (var child in owner.ChildList)
            AddParts(child, outlines);
    }
}
