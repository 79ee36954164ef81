namespace Marrowick.Engine;

/// <summary>Holds for its object and for everything below it, together with the groups above.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha = 1;

    /// <summary>Whether the controls below can be used.</summary>
    public bool IsInteractable = true;

    /// <summary>Whether the elements below stop what a finger does.</summary>
    public bool TakesRays = true;

    /// <summary>The product of all groups from here up the tree, also of hidden ones.</summary>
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
