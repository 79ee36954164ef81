namespace Marrowick.Engine;

/// <summary>A number that the player sets with a handle, or a progress bar.</summary>
public class Slider : Control
{
    /// <summary>Stretched from the start to the value.</summary>
    public CanvasTransform? Bar;

    /// <summary>Placed at the value.</summary>
    public CanvasTransform? Handle;

    public float Least;
    public float Most = 1;

    public EventList<float> Changed = new();

    [Authored] private float m_Value;

    /// <summary>Limited to the range. <see cref="Changed"/> is raised also when code sets it.</summary>
    public float Value
    {
        get => m_Value;
        set
        {
            var kept = Math.Clamp(value, Least, Most);
            if (m_Value == kept)
                return;
            m_Value = kept;
            Refresh();
            Changed.Raise(kept);
        }
    }

    protected internal override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        Dragged(pointer);
    }

    protected internal override void Dragged(PointerEvent pointer)
    {
        if (!CanBeUsed || IsHeldByOther(pointer) || Transform.Size.X <= 0)
            return;
        var share = (Transform.FromScreen(pointer.Position).X - Transform.Rect.X) / Transform.Size.X;
        Value = float.Lerp(Least, Most, share);
    }

    internal override void Refresh()
    {
        base.Refresh();
        var share = Most > Least ? (m_Value - Least) / (Most - Least) : 0;
        if (Bar != null)
            Bar.AnchorMax = Bar.AnchorMax with { X = share };
        if (Handle == null)
            return;
        Handle.AnchorMin = Handle.AnchorMin with { X = share };
        Handle.AnchorMax = Handle.AnchorMax with { X = share };
    }
}
