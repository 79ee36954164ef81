namespace Marrowick.Engine;

/// <summary>Controls transparency and input for its object and all descendants. Nested groups are combined.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha = 1;

    /// <summary>False disables the controls below.</summary>
    public bool IsInteractable = true;

    /// <summary>False makes the elements below ignore pointer events.</summary>
    public bool TakesRays = true;

    /// <summary>Product of all groups from here to the root, including those on inactive objects.</summary>
    public float TotalAlpha
    {
        get
        {
            var alpha = 1f;
            for (var o = SceneObject; o is not null; o = o.Parent)
            {
                if (o.GetComponent<CanvasGroup>() is { IsEnabled: true } group)
                    alpha *= group.Alpha;
            }
            return alpha;
        }
    }
}
