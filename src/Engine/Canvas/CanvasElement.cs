namespace Marrowick.Engine;

/// <summary>A visible part of a canvas. Elements are drawn depth first, siblings in order.</summary>
public abstract class CanvasElement : CanvasComponent
{
    [Authored] private Colour m_Colour = Colour.White;
    [Authored] private Material? m_Material;

    /// <summary>Blocks pointer events from what lies behind. Applies to transparent elements, too.</summary>
    public bool TakesRays = true;

    private readonly Shape m_Shape = new();
    private Rect m_FilledRect;
    private bool m_IsFilled;

    /// <summary>Multiplied with everything that the element draws.</summary>
    public virtual Colour Colour
    {
        get => m_Colour;
        set => m_Colour = value;
    }

    /// <summary>Multiplied with the colour, for temporary effects such as the look of a pressed button.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>Null for the default material.</summary>
    public Material? Material
    {
        get => m_Material;
        set => Set(ref m_Material, value);
    }

    /// <summary>
    /// Creates the mesh, in the space of the rectangle with its pivot as the origin. Called before the next picture
    /// when the size of the rectangle has changed, or after <see cref="MarkShape"/>.
    /// </summary>
    /// <param name="shape">Empty, with <see cref="Material"/> already set.</param>
    protected abstract void Fill(Shape shape);

    /// <summary>Colour applied while drawing; white for an element that puts its colour into the mesh.</summary>
    private protected virtual Colour ShapeColour => m_Colour;

    /// <summary>True when the mesh must be rebuilt although <see cref="MarkShape"/> was not called.</summary>
    private protected virtual bool IsOutdated => false;

    /// <summary>Up-to-date mesh.</summary>
    private protected Shape FilledShape
    {
        get
        {
            var rect = Transform.Rect;
            if (!m_IsFilled || m_FilledRect != rect || IsOutdated)
            {
                m_IsFilled = true;
                m_FilledRect = rect;
                m_Shape.Clear();
                m_Shape.Use(m_Material, null);
                Guard.Run(this, static element => element.Fill(element.m_Shape));
            }
            return m_Shape;
        }
    }

    /// <summary>Changes a setting that affects the mesh.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (Change(ref field, value))
            MarkShape();
    }

    /// <summary>Requests a new mesh before the next picture.</summary>
    protected void MarkShape() => m_IsFilled = false;

    /// <summary>Requests a new layout, because the size that the element asks for may have changed.</summary>
    protected void MarkLayout() => Transform.MarkLayout();

    /// <summary>Layouts ignore disabled elements.</summary>
    private protected override void Switched() => MarkLayout();

    internal virtual void Draw(VertexBatch batch, OutlineEffect? outline = null)
    {
        var (shape, colour) = (FilledShape, ShapeColour * Tint);
        if (outline is null)
        {
            batch.Add(shape, Transform.LocalToWorld, colour);
            return;
        }
        batch.PushFade(colour.A);
        outline.Draw(shape, batch, Transform.LocalToWorld);
        batch.Add(shape, Transform.LocalToWorld, colour.WithAlpha(1));
        batch.PopFade();
    }
}
