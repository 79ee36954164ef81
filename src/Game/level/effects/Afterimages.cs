using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// For the rules a meal or a meter is gone from one frame to the next. For the eye one of these takes its place and
/// shrinks away. Nothing happens in a scene that has none.
/// </summary>
public sealed class Afterimages : Component
{
    /// <summary>They take turns.</summary>
    [Authored] internal Afterimage[] m_Images = [];

    private int m_Next;

    private static Afterimages? Current => GameState.Of<Shared>().Current;

    /// <param name="end">Where nothing is left of it.</param>
    internal static void Show(Glimpse seen, Vector3 end, bool isTossed)
    {
        if (Current is var all && all != null)
            all.m_Images[all.m_Next++ % all.m_Images.Length].Show(seen, end, isTossed);
    }

    /// <summary>Ends one for a picture that goes on in its place.</summary>
    /// <returns>Where it was.</returns>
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
