using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <param name="share">0 to 1.</param>
    public FillBar ProgressBar(Tone tone, Rect place, float share)
    {
        var bar = Bar("trough", $"filling-{tone.Name}", place);
        bar.Share = share;
        return bar;
    }

    /// <param name="trough">Background drawing, for a bar that is higher than usual.</param>
    /// <param name="edge">Width of the background's visible edge.</param>
    public FillBar Bar(string trough, string filling, Rect place, float edge = 3)
    {
        var pane = Furnished("Bar", place, trough);
        var room = pane.Part("Room", new Rect(edge, edge, place.Width - 2 * edge, place.Height - 2 * edge));
        var filled = room.Part("Filling", new Rect(0, 0, room.Size.X, room.Size.Y));
        filled.Fill(filling);
        filled.Transform.Pivot = s_Corner;
        filled.Transform.AnchoredPosition = Vector2.Zero;
        var bar = pane.Object.AddComponent<FillBar>();
        (bar.m_Filling, bar.m_Room) = (filled.Transform, room.Transform);
        return bar;
    }
}
