using System.Numerics;

namespace Marrowick.Engine;

public sealed partial class TextBlock
{
    /// <summary>How far a slanted letter leans over, for each step up.</summary>
    private const float Slant = 0.2f;

    /// <summary>Pixels of the sheet around a letter, so that its edge stays smooth in small print.</summary>
    private const float SmoothEdge = 4;

    /// <summary>
    /// Adds the shadow, then all outlines, then all letters, so that nobody's outline lies on his neighbour.
    /// </summary>
    public void Fill(Shape shape, Material? material, Colour colour)
    {
        if (!Refresh())
            return;
        shape.Use(material, m_Font!.Sheet);
        if (m_ShadowColour.A > 0)
            AddLetters(shape, m_ShadowColour with { A = m_ShadowColour.A * colour.A }, m_OutlineWidth, m_ShadowOffset);
        if (m_OutlineWidth > 0)
            AddLetters(shape, m_OutlineColour with { A = m_OutlineColour.A * colour.A }, m_OutlineWidth, default);
        AddFaces(shape, colour);
        AddSprites(shape, material, m_TintsSprites ? colour : Colour.White.WithAlpha(colour.A));
    }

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
            AddLetter(shape, i, own is { } chosen ? chosen with { A = chosen.A * colour.A } : colour, 0, default);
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
        var (density, sheet) = (m_Font.Measures.Density, m_Font.Sheet);
        var grown = growth / letter.Size * density + (style.IsBold ? Font.BoldGrowth * density : 0);
        var margin = Math.Min(grown + SmoothEdge, sheet.Reach);
        var onSheet = Widen(glyph.SheetPlace, glyph.Shape.Size * density, margin);
        var (place, size) = (letter.Pen + glyph.Shape.Min * letter.Size, glyph.Shape.Size * letter.Size);
        var box = Widen(place, size, margin / density * letter.Size);
        AddBox(shape, index, box, onSheet, sheet, colour, offset, style.IsSlanted ? Slant : 0, Math.Min(grown, sheet.Reach - 1));
    }

    private void AddSprites(Shape shape, Material? material, Colour colour)
    {
        if (m_Script.Sprites.Count == 0)
            return;
        for (var i = 0; i < m_Script.Letters.Length; i++)
        {
            if (m_Placed[i] is not { IsShown: true, IsSprite: true } letter
                || m_Script.Sprites[letter.Glyph].Sprite is not { } sprite || !Live.Exists(sprite))
                continue;
            shape.Use(material, sprite.Texture);
            AddBox(shape, i, BoxOf(i), sprite.Area, sprite.Texture, colour);
        }
    }

    /// <param name="area">Pixels of the texture.</param>
    private void AddBox(Shape shape, int index, Rect box, Rect area, Texture texture, Colour colour,
        Vector2 offset = default, float slant = 0, float growth = 0)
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
                Growth = growth,
            };
        }
        shape.AddTriangle(first, first + 1, first + 2);
        shape.AddTriangle(first, first + 2, first + 3);
    }

    private static Rect Widen(Vector2 low, Vector2 size, float margin) =>
        new(low.X - margin, low.Y - margin, size.X + 2 * margin, size.Y + 2 * margin);
}
