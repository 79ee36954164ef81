namespace Marrowick.Engine;

/// <summary>Something visible on a canvas. Elements are drawn depth first, siblings in order.</summary>
public abstract class CanvasElement : CanvasComponent
{
    [Authored] private Colour m_Colour = Colour.White;
    [Authored] private Material? m_Material;

    /// <summary>Whether it stops what a finger does. Clear ones do it too.</summary>
    public bool TakesRays = true;

    private readonly Shape m_Shape = new();
    private Rect m_FilledRect;
    private bool m_IsFilled;

    /// <summary>Multiplied into everything that it shows.</summary>
    public virtual Colour Colour
    {
        get => m_Colour;
        set => m_Colour = value;
    }

    /// <summary>Multiplied in too: for what comes and goes, such as the look of a pressed button.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>None: the plain material.</summary>
    public Material? Material
    {
        get => m_Material;
        set => Set(ref m_Material, value);
    }

    /// <summary>
    /// Adds what is to be seen, in the space of the rectangle: its pivot is the origin. Called before the next picture
    /// when the rectangle has another size, or after <see cref="MarkShape"/>.
    /// </summary>
    /// <param name="shape">Empty, and set to draw with <see cref="Material"/>.</param>
    protected abstract void Fill(Shape shape);

    /// <summary>White for an element that brings its colour into the shape itself.</summary>
    private protected virtual Colour ShapeColour => m_Colour;

    /// <summary>Something that its shape goes by has changed without a word.</summary>
    private protected virtual bool IsOutdated => false;

    /// <summary>As it is to be seen now.</summary>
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

    /// <summary>Changes something that its shape goes by.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (Change(ref field, value))
            MarkShape();
    }

    /// <summary>What it shows has changed.</summary>
    protected void MarkShape() => m_IsFilled = false;

    /// <summary>The size that it wants may have changed.</summary>
    protected void MarkLayout() => Transform.MarkLayout();

    /// <summary>Layouts go by elements at work.</summary>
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
