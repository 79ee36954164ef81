using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Overrides the size that the object's content asks for in a layout.</summary>
public sealed class LayoutInputs : CanvasComponent
{
    /// <summary>Keeps the value of the content.</summary>
    public const float Unset = -1;

    private static readonly Vector2 s_Unset = new(Unset);

    [Authored] private bool m_IsIgnored;
    [Authored] private Vector2 m_Minimum = s_Unset;
    [Authored] private Vector2 m_Preferred = s_Unset;
    [Authored] private Vector2 m_Flexible = s_Unset;

    /// <summary>Excludes the object from the layout; it keeps its own position.</summary>
    public bool IsIgnored
    {
        get => m_IsIgnored;
        set => Set(ref m_IsIgnored, value);
    }

    public Vector2 Minimum
    {
        get => m_Minimum;
        set => Set(ref m_Minimum, value);
    }

    public Vector2 Preferred
    {
        get => m_Preferred;
        set => Set(ref m_Preferred, value);
    }

    /// <summary>Shares of the space that is left when everything has its preferred size.</summary>
    public Vector2 Flexible
    {
        get => m_Flexible;
        set => Set(ref m_Flexible, value);
    }

    internal static bool Ignore(SceneObject child) => Find(child) is { m_IsIgnored: true };

    /// <summary>
    /// Returns the largest values that any component of the object asks for, unless its <see cref="LayoutInputs"/>
    /// override them.
    /// </summary>
    internal static LayoutSize SizeOf(SceneObject owner, Axis axis)
    {
        var (minimum, preferred, flexible) = default(LayoutSize);
        foreach (var component in owner.ComponentList)
        {
            if (component is not ILayoutItem item || !IsAtWork(component))
                continue;
            var size = item.GetLayoutSize(axis);
            minimum = Math.Max(minimum, size.Minimum);
            preferred = Math.Max(preferred, size.Preferred);
            flexible = Math.Max(flexible, size.Flexible);
        }
        if (Find(owner) is { } own)
        {
            minimum = Choose(own.m_Minimum, minimum);
            preferred = Choose(own.m_Preferred, preferred);
            flexible = Choose(own.m_Flexible, flexible);
        }
        return new LayoutSize(minimum, Math.Max(minimum, preferred), flexible);

        float Choose(Vector2 given, float found) => given[(int)axis] >= 0 ? given[(int)axis] : found;
    }

    private protected override void Switched() => Transform.MarkLayout();

    /// <summary>Ignores whether the object is active, since layouts also run on hidden objects and drafts.</summary>
    private static bool IsAtWork(Component component) => component.IsEnabled && !component.IsDoomed;

    private static LayoutInputs? Find(SceneObject owner)
    {
        foreach (var component in owner.ComponentList)
        {
            if (component is LayoutInputs own && IsAtWork(own))
                return own;
        }
        return null;
    }

    private void Set<T>(ref T field, T value)
    {
        if (Change(ref field, value))
            Transform.MarkLayout();
    }
}
