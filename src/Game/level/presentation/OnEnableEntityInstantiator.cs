/*
 * Keeps the entities of instantiated children attached to this object's entity. Apply links after
 * the base call, which has to provide the children first, and Revert unlinks before the base call
 * undoes them.
 */
namespace Marrowick.Game;

/// <summary>Adds its children as entities below its own entity.</summary>
public sealed class OnEnableEntityInstantiator : OnEnablePrefabInstantiator
{
    public override void Apply()
    {
        base.Apply();
        LinkChildren();
    }

    public override void Revert()
    {
        UnlinkChildren();
        base.Revert();
    }

    public void LinkChildren()
    {
        // Checked before linking, so that an object without children gets no entity here.
        if (InstantiatedChildren.All(static child => child == null))
            return;
        var parent = GameEntityLink.LinkEntity(SceneObject)!;
        foreach (var child in InstantiatedChildren)
        {
            if (child != null)
                EntityGameObjectUtils.AddChild(
                    parent, GameEntityLink.LinkEntity(child), Contexts.sharedInstance.game);
        }
    }

    public void UnlinkChildren() => GameEntityLink.TryUnlinkEach(InstantiatedChildren);
}
