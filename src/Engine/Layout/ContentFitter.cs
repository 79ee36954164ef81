namespace Marrowick.Engine;

/// <summary>Resizes its own rectangle to the preferred size of its content.</summary>
public sealed class ContentFitter : LayoutController
{
    [Authored] private bool m_FitsWidth;
    [Authored] private bool m_FitsHeight;

    public bool FitsWidth
    {
        get => m_FitsWidth;
        set => Set(ref m_FitsWidth, value);
    }

    public bool FitsHeight
    {
        get => m_FitsHeight;
        set => Set(ref m_FitsHeight, value);
    }

    protected internal override void Arrange(Axis axis)
    {
        if (Fits(axis))
            Transform.SetSize(axis, LayoutInputs.SizeOf(SceneObject, axis).Preferred);
    }

    /// <summary>True when the object has an enabled fitter for this axis.</summary>
    internal static bool Fits(SceneObject owner, Axis axis)
    {
        foreach (var component in owner.ComponentList)
        {
            if (component is ContentFitter { IsEnabled: true } fitter && fitter.Fits(axis))
                return true;
        }
        return false;
    }

    private bool Fits(Axis axis) => axis == Axis.Horizontal ? m_FitsWidth : m_FitsHeight;
}
