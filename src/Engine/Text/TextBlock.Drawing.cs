using System.Numerics;

namespace Marrowick.Engine;

public sealed partial class TextBlock
{
    /// <summary>Horizontal shift of italic letters per unit of height.</summary>
    private const float Slant = 0.2f;

    /// <summary>Margin around a letter, in texture pixels, that keeps its edge smooth in small sizes.</summary>
    private const float SmoothEdge = 4;

    private static readonly Material s_PlainMaterial = new("Text", Shader.Parse("Text"));

    private TextTrim m_ShownTrim;
    private Material m_ShownMaterial = s_PlainMaterial;

    /// <summary>
    /// Adds all shadows first, then all outlines, then all letters, so that no outline covers a neighbouring letter.
    /// </summary>
    /// <param name="material">Its outline and shadow settings override those of the text.</param>
    /// <param name="colour">
    /// Colour of the letters. Its alpha is ignored, as it is applied when the shape is drawn.
    /// </param>
    public void Fill(Shape shape, Material? material, Colour colour)
    {
        var trim = m_ShownTrim = TrimUnder(material);
        m_ShownMaterial = TextMaterial(material);
        if (!Refresh())
            return;
        colour.A = 1;
        shape.Use(m_ShownMaterial, m_Font!.Sheet);
        shape.Overlaps = trim.ShadowColour.A > 0 || trim.OutlineWidth > 0;
        if (trim.ShadowColour.A > 0)
            AddLetters(shape, trim.ShadowColour, trim.OutlineWidth, trim.ShadowOffset);
        if (trim.OutlineWidth > 0)
            AddLetters(shape, trim.OutlineColour, trim.OutlineWidth, default);
        AddFaces(shape, colour);
        AddSprites(shape, m_TintsSprites ? colour : Colour.White);
    }

    /// <summary>Returns true when the material's outline or shadow has changed since the text was drawn.</summary>
    internal bool IsOutdated(Material? material) =>
        m_ShownTrim != TrimUnder(material) || !ReferenceEquals(m_ShownMaterial, TextMaterial(material));

    private TextTrim TrimUnder(Material? material) => m_Trim.Under(TextMaterial(material));

    /// <summary>Ignores materials with other shaders, which would show the font's texture as a picture.</summary>
    private static Material TextMaterial(Material? material) =>
        material != null && material.Shader == s_PlainMaterial.Shader ? material : s_PlainMaterial;

    private void AddLetters(Shape shape, Colour colour, float growth, Vector2 offset)
    {
        for (var i = 0; i < m_Script.Letters.Length; i++)
            AddLetter(shape, i, colour, growth, offset);
    }

    private void AddFaces(Shape shape, Colour colour)
    {
        for (var i = 0; i < m_Script.Letters.Length; i++)
        {
            var own = m_Script.Styles[m_Script.Letters[i].Style].Colour;
            AddLetter(shape, i, own ?? colour, 0, default);
        }
    }

    private void AddLetter(Shape shape, int index, Colour colour, float growth, Vector2 offset)
    {
        var letter = m_Placed[index];
        if (!letter.IsShown || letter.IsSprite || letter.Size <= 0)
            return;
        var glyph = m_Font!.Glyphs[letter.Glyph];
        if (glyph.Shape.Width <= 0)
            return;

        var style = m_Script.Styles[m_Script.Letters[index].Style];
        var (density, reach) = (m_Font.Measures.Density, m_Font.Measures.Reach);
        var grown = growth / letter.Size * density + (style.IsBold ? Font.BoldGrowth * density : 0);
        var margin = Math.Min(grown + SmoothEdge, reach);
        var measure = 0.5f / reach;
        var extra = new Vector2(Math.Min(grown, reach - 1) * measure, measure);
        var onSheet = Widen(glyph.SheetPlace, glyph.Shape.Size * density, margin);
        var (place, size) = (letter.Pen + glyph.Shape.Min * letter.Size, glyph.Shape.Size * letter.Size);
        var box = Widen(place, size, margin / density * letter.Size);
        AddBox(shape, index, box, onSheet, m_Font.Sheet, colour, offset, style.IsSlanted ? Slant : 0, extra);
    }

    private void AddSprites(Shape shape, Colour colour)
    {
        if (m_Script.Sprites.Count == 0)
            return;
        for (var i = 0; i < m_Script.Letters.Length; i++)
        {
            if (m_Placed[i] is not { IsShown: true, IsSprite: true } letter
                || m_Script.Sprites[letter.Glyph].Sprite is not { } sprite || !Live.Exists(sprite))
                continue;
            shape.Use(null, sprite.Texture);
            AddBox(shape, i, BoxOf(i), sprite.Area, sprite.Texture, colour);
        }
    }

    /// <param name="area">In texture pixels.</param>
    private void AddBox(Shape shape, int index, Rect box, Rect area, Texture texture, Colour colour,
        Vector2 offset = default, float slant = 0, Vector2 extra = default)
    {
        var first = shape.Vertices.Length;
        var vertices = shape.AddVertices(4);
        var size = new Vector2(texture.Width, texture.Height);
        for (var corner = 0; corner < 4; corner++)
        {
            var share = new Vector2(corner / 2, corner is 1 or 2 ? 1 : 0);
            var place = box.Min + box.Size * share;
            place.X += (place.Y - m_Placed[index].Pen.Y) * slant;
            if (m_Moves.TryGetValue(index, out var move))
                place = Vector2.Transform(place, move);
            vertices[corner] = new Vertex(new Vector3(place + offset, 0), (area.Min + area.Size * share) / size, colour)
            {
                Extra = extra,
            };
        }
        shape.AddTriangle(first, first + 1, first + 2);
        shape.AddTriangle(first, first + 2, first + 3);
    }

    private static Rect Widen(Vector2 low, Vector2 size, float margin) =>
        new(low.X - margin, low.Y - margin, size.X + 2 * margin, size.Y + 2 * margin);
}
