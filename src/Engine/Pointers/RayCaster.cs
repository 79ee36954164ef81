namespace Marrowick.Engine;

/// <summary>Finds what lies under a finger. Without a caster at work, nothing there hears of fingers.</summary>
public abstract class RayCaster : Component
{
    /// <summary>Adds what is hit; the order does not matter. An override may take hits away again.</summary>
    /// <param name="hits">Of this caster alone.</param>
    protected internal abstract void Cast(PointerEvent pointer, List<RayHit> hits);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Pointers.Add(this);
        else
            SceneObject.Host.Pointers.Remove(this);
    }
}
