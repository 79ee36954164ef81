namespace Marrowick.Engine;

/// <summary>
/// One area out of many: all colliders on its object and below that are marked as parts, as they are at that moment.
/// </summary>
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
