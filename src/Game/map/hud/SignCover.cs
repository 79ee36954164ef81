using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks a button or bar over the town, on a canvas without a camera. Signs that it would cover fade out.</summary>
public sealed class SignCover : Component
{
    /// <summary>Distance from a sign that looks free, as a share of the height of the screen.</summary>
    private const float Gap = 0.004f;

    /// <param name="low">Lower left corner of the sign on the screen.</param>
    /// <param name="high">Upper right corner.</param>
    public static bool IsAnyOver(Vector2 low, Vector2 high)
    {
        var gap = new Vector2(Gap * Runtime.Display.Size.Height);
        (low, high) = (low - gap, high + gap);
        foreach (var cover in GameState.Of<State>().Covers)
        {
            if (cover.IsOver(low, high))
                return true;
        }
        return false;
    }

    protected override void Enabled() => GameState.Of<State>().Covers.Add(this);

    protected override void Disabled() => GameState.Of<State>().Covers.Remove(this);

    private bool IsOver(Vector2 low, Vector2 high)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        ((CanvasTransform)Transform).GetCorners(corners);
        var (min, max) = (corners[0], corners[2]);
        return min.X < high.X && min.Y < high.Y && max.X > low.X && max.Y > low.Y;
    }

    private sealed class State
    {
        public readonly List<SignCover> Covers = [];
    }
}
