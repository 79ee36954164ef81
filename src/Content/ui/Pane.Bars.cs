using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed partial class Pane
{
    /// <summary>How far the trough reaches beyond its filling.</summary>
    private const float TroughEdge = 3;

    /// <param name="share">0 to 1.</param>
    /// <returns>The filling. Its right anchor says how far it goes.</returns>
    public CanvasTransform ProgressBar(Tone tone, Rect place, float share) => Bar(tone, place, share).Filling;

    /// <summary>Fills up to three stars, which turn yellow when it reaches them.</summary>
    /// <param name="goals">Where the stars stand, 0 to 1.</param>
    public CanvasTransform GoalBar(Rect place, float share, params ReadOnlySpan<float> goals)
    {
        var (bar, filling) = Bar(Tone.Honey, place, share);
        foreach (var goal in goals)
            bar.Star(place.Width * goal, place.Height / 2 - 1, 24, share >= goal);
        return filling;
    }

    private (Pane Bar, CanvasTransform Filling) Bar(Tone tone, Rect place, float share)
    {
        var bar = Furnished("Bar", place, "trough");
        var room = bar.Part("Room", new Rect(TroughEdge, TroughEdge, place.Width - 2 * TroughEdge, place.Height - 2 * TroughEdge));
        var filling = room.Part("Filling", new Rect(0, 0, 0, 0));
        filling.Fill($"filling-{tone.Name}");
        var transform = filling.Transform;
        (transform.AnchorMin, transform.AnchorMax) = (Vector2.Zero, new Vector2(share, 1));
        (transform.OffsetMin, transform.OffsetMax) = (Vector2.Zero, Vector2.Zero);
        return (bar, transform);
    }
}
