using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// For the rules a meal or a meter is gone from one frame to the next. For the eye one of these takes its place and
/// shrinks away.
/// </summary>
public sealed class Afterimages : Component
{
    private const float Seconds = 0.18f;

    /// <summary>They take turns.</summary>
    [Authored] internal SpriteRenderer[] m_Images = [];

    private int m_Next;

    /// <summary>Nothing happens in a scene that has none.</summary>
    public static void Show(SpriteRenderer gone, Sprite sprite, Vector3 position, Vector3 scale)
    {
        var all = GameState.Of<Shared>().Current;
        if (all == null)
            return;
        var image = all.m_Images[all.m_Next++ % all.m_Images.Length];
        (image.Sprite, image.Colour, image.Material) = (sprite, gone.Colour, gone.Material);
        (image.Size, image.SortingOrder, image.IsEnabled) = (gone.Size, gone.SortingOrder, true);
        (image.Transform.Position, image.Transform.LocalScale) = (position, scale);
        image.Transform.TweenScale(0, Seconds).WithEase(Ease.InQuadratic).OnEnd(() => image.IsEnabled = false);
    }

    protected override void Enabled() => GameState.Of<Shared>().Current = this;

    protected override void Disabled() => GameState.Of<Shared>().Current = null;

    private sealed class Shared
    {
        public Afterimages? Current { get; set; }
    }
}
