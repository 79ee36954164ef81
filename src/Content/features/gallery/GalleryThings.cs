/*
 * Helpers that gallery scenes share: a main camera, placement by page pixels, and two skeletons
 * put together in code. Place converts its position with At and returns the object, so that Show
 * can be chained to it. The skeleton methods just return their data, and adding it to a bundle is
 * left to the caller.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Objects that several galleries put into the world. Positions are pixels of a page of 1600 by 1000.
/// </summary>
internal static class GalleryThings
{
    public static SceneObject MakeCamera(Colour background)
    {
        var camera = SceneObject.Draft("MainCamera");
        camera.Tag = "MainCamera";
        camera.AddComponent<Camera>().Background = background;
        return camera;
    }

    /// <summary>
    /// The middle of the page, (800, 500), becomes the world's origin. Page y grows downwards and
    /// world y upwards, hence 500 - y: a point at y = 260 lies 240 pixels above the middle.
    /// </summary>
    public static Vector3 At(float x, float y) => new((x - 800) / Artwork.PixelsPerUnit, (500 - y) / Artwork.PixelsPerUnit, 0);

    public static SceneObject Place(string name, float x, float y, SceneObject? parent = null)
    {
        var made = SceneObject.Draft(name, parent);
        // The position is local, so it matches the page only if the parent stands unmoved at the
        // origin.
        made.Transform.LocalPosition = At(x, y);
        return made;
    }

    public static SpriteRenderer Show(this SceneObject place, Sprite sprite, int order = 2)
    {
        var shown = place.AddComponent<SpriteRenderer>();
        (shown.Sprite, shown.SortingOrder) = (sprite, order);
        return shown;
    }

    /// <summary>Buoy with a bell. It raises the event "ring" when the bell strikes.</summary>
    public static SkeletonData MakeBuoy(Artwork art)
    {
        const float heightOfBell = 92 / Artwork.PixelsPerUnit;
        // The bell hangs from the bone of the float and follows when that one tilts or hops. Its
        // own turns come on top of that.
        var buoy = new SkeletonDraft().Bone("float", "").Bone("bell", "float", new Vector2(0, heightOfBell))
            .Slot("bell", "bell", art.SpriteOf("buoy-bell")).Slot("float", "float", art.SpriteOf("buoy-float"));
        buoy.Clip("Still").Last(1000);
        // The bell's keys come 150 later than the float's and turn the opposite way, so the bell
        // seems to lag behind.
        buoy.Loop("Rock", 2000).Turn("float", (0, -9), (1000, 9)).Turn("bell", (150, 6), (1150, -6));
        // The swings die down from 32 degrees to 0. The event falls at 180, the first full swing.
        buoy.Clip("Ring").Turn("bell", (0, 0), (180, 32), (420, -32), (660, 22), (880, -12), (1000, 0))
            .Call(180, "ring");
        buoy.Loop("Hop", 1000).Move("float", (0, default), (500, new Vector2(0, 0.3f)));
        return buoy.Finish();
    }

    /// <summary>Drops that hit the screen and run off, in five variants.</summary>
    public static SkeletonData MakeSplash(Artwork art)
    {
        var splash = new SkeletonDraft();
        for (var drop = 0; drop < 3; drop++)
            splash.Bone($"drop{drop}", "").Slot($"drop{drop}", $"drop{drop}", art.SpriteOf("splat"));
        for (var number = 1; number <= 5; number++)
        {
            var clip = splash.Clip($"Splat{number}");
            for (var drop = 0; drop < 3; drop++)
            {
                // Spreads the drops over an ellipse with half axes 3.4 and 1.7. Variant 1 has its
                // first drop at angle 1.3, about (0.91, 1.64), and its second at 3.4.
                var angle = number * 1.3f + drop * 2.1f;
                var place = new Vector2(MathF.Cos(angle) * 3.4f, MathF.Sin(angle) * 1.7f);
                var (start, size) = (drop * 120, 1.5f - drop * 0.3f);
                // A drop stays at size 0 until its start, overshoots by 15 percent, settles, then
                // slides down 0.5 while fading. The third starts at 240, reaches 1.035 at 330 and
                // 0.9 at 420, slides from 740, and fades from 840 until it is gone at 1340.
                clip.Move($"drop{drop}", (0, place), (start + 500, place), (start + 1100, place - new Vector2(0, 0.5f)))
                    .Scale($"drop{drop}", (0, 0), (start, 0), (start + 90, size * 1.15f), (start + 180, size))
                    .Fade($"drop{drop}", (0, 1), (start + 600, 1), (start + 1100, 0));
            }
        }
        return splash.Finish();
    }
}
