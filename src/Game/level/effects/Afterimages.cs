using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Pool of images that shrink away in place of objects that the game logic removes instantly, such as meals and meters.
/// Without it, a scene simply has no such effect.
/// </summary>
public sealed class Afterimages : Component
{
    /// <summary>Used in rotation.</summary>
    [Authored] internal Afterimage[] m_Images = [];

    private int m_Next;

    private static Afterimages? Current => GameState.Of<Shared>().Current;

    /// <param name="seen">A picture, and the parts that lie on it.</param>
    /// <param name="end">Position towards which the image shrinks.</param>
    internal static void Show(List<Glimpse> seen, Vector3 end, bool isTossed)
    {
        var all = Current;
        if (all == null)
            return;
        Afterimage? lowest = null;
        foreach (var part in seen)
        {
            var image = all.m_Images[all.m_Next++ % all.m_Images.Length];
            image.Show(part, end, isTossed, lowest);
            if (lowest == null)
                lowest = image;
        }
    }

    /// <summary>Ends an afterimage whose sprite reappears elsewhere.</summary>
    /// <returns>Last position of the afterimage, or null.</returns>
    internal static Vector3? TakeOver(Sprite sprite, bool isTossed)
    {
        foreach (var image in Current == null ? [] : Current.m_Images)
        {
            if (!image.Shows(sprite, isTossed))
                continue;
            image.SceneObject.IsActive = false;
            return image.Transform.Position;
        }
        return null;
    }

    protected override void Enabled() => GameState.Of<Shared>().Current = this;

    protected override void Disabled() => GameState.Of<Shared>().Current = null;

    private sealed class Shared
    {
        public Afterimages? Current { get; set; }
    }
}
