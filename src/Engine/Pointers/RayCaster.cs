namespace Marrowick.Engine;

/// <summary>Finds the objects under a finger. Only objects that an enabled caster finds get pointer events.</summary>
public abstract class RayCaster : Component
{
    /// <summary>Adds all hits, in any order. An override may remove hits again.</summary>
    /// <param name="hits">Hits of this caster only.</param>
    protected internal abstract void Cast(PointerEvent pointer, List<RayHit> hits);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Pointers.Add(this);
        else
            SceneObject.Host.Pointers.Remove(this);
    }
}
