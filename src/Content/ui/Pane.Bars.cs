using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <param name="share">0 to 1.</param>
    public FillBar ProgressBar(Tone tone, Rect place, float share) => GoalBar(tone, place, share);

    /// <summary>Progress bar with stars, which turn yellow when it reaches them.</summary>
    /// <param name="goals">Positions of the stars, 0 to 1.</param>
    public FillBar GoalBar(Rect place, float share, params ReadOnlySpan<float> goals) =>
        GoalBar(Tone.Honey, place, share, goals);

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

    private FillBar GoalBar(Tone tone, Rect place, float share, params ReadOnlySpan<float> goals)
    {
        var bar = Bar("trough", $"filling-{tone.Name}", place);
        var pane = new Pane(m_Art, bar.SceneObject, place.Size);
        bar.m_Goals = goals.ToArray();
        bar.m_Stars = [.. bar.m_Goals.Select(goal => pane.Star(place.Width * goal, place.Height / 2 - 1, 24))];
        bar.Share = share;
        return bar;
    }
}
