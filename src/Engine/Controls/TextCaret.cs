namespace Marrowick.Engine;

/// <summary>Draws the caret and the selection of a text that is being edited, in the space of its label.</summary>
internal sealed class TextCaret : CanvasElement
{
    private readonly List<(Rect Place, Colour Colour)> m_Marks = [];
    private Rect m_Place;
    private bool m_IsSeen;

    public Rect Place
    {
        get => m_Place;
        set => Set(ref m_Place, value);
    }

    /// <summary>Affects the caret only; the selection is always visible.</summary>
    public bool IsSeen
    {
        get => m_IsSeen;
        set => Set(ref m_IsSeen, value);
    }

    private protected override Colour ShapeColour => Colour.White.WithAlpha(Colour.A);

    public static TextCaret Over(Label label)
    {
        var place = new CanvasTransform
        {
            AnchorMin = default, AnchorMax = new(1), SizeDelta = default, Pivot = label.Transform.Pivot,
        };
        var made = SceneObject.Create("Caret", label.SceneObject, place).AddComponent<TextCaret>();
        made.TakesRays = false;
        return made;
    }

    public void Clear()
    {
        m_Marks.Clear();
        MarkShape();
    }

    public void Mark(Rect place, Colour colour)
    {
        m_Marks.Add((place, colour));
        MarkShape();
    }

    protected override void Fill(Shape shape)
    {
        foreach (var (place, colour) in m_Marks)
            shape.AddRectangle(place, default, colour);
        if (m_IsSeen)
            shape.AddRectangle(m_Place, default, Colour.WithAlpha(1));
    }
}
