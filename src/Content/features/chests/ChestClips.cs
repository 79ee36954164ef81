/*
 * Draws three sets of frame clips from one artwork: chests, the light behind them, and bursts.
 * Each Draw method makes a new FrameClips, in which a clip is a name, a number of frames and a
 * function that draws one frame from its share of the clip. MysteryBoxScene hands these sets to
 * its players together with ChestArea or LightArea, and y grows downwards in both.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Frame-by-frame animations of three chests, their light, and things that fly out.</summary>
internal sealed class ChestClips(Artwork art)
{
    private const float Pace = 30;
    private const int BurstFrames = 20;

    /// <summary>Scale of the chests on the screen.</summary>
    private const float Size = 1.9f;

    /// <summary>The floor of the chest is at the centre of this area.</summary>
    public static Rect ChestArea { get; } = new(-400, -500, 800, 1000);

    public static Rect LightArea { get; } = new(-500, -500, 1000, 1000);

    public FrameClips DrawChests()
    {
        var clips = new FrameClips(art, Pace);
        // The number goes into the clip's name and the word into the drawing's: 1 and crate give
        // chest1_open, drawn with chest-crate-closed and then chest-crate-opening.
        foreach (var (number, name) in new[] { (1, "crate"), (2, "captain"), (3, "otis") })
        {
            var chest = $"chest-{name}-";
            clips.Add($"chest{number}_closed_idle", 1, frame => Show(frame, chest + "closed"))
                .Add($"chest{number}_tapme", 36, frame => Hop(frame, chest))
                .Add($"chest{number}_open", 10, frame =>
                {
                    // The chest narrows to 0.9 at a share of 0.25 and widens to 1.1 at 0.75. The
                    // drawing changes at 0.4, while it is still narrow.
                    var wave = MathF.Sin(frame.Share * MathF.Tau);
                    Show(frame, chest + (frame.Share < 0.4f ? "closed" : "opening"), wide: 1 - 0.1f * wave);
                })
                .Add($"chest{number}_open_idle", 48, frame =>
                    Show(frame, chest + "open", wide: 1 + 0.012f * MathF.Sin(frame.Share * MathF.Tau)));
        }
        return clips;
    }

    /// <summary>During one loop each ray turns to the place of the next.</summary>
    public FrameClips DrawLights()
    {
        // The turn of an idle loop must equal the angle between rays, or the light would jump when
        // it starts again. The intro turns from -5 degrees towards 0, where the idle clip begins.
        const float raysApart = 30, size = 3.2f;
        var clips = new FrameClips(art, Pace);
        foreach (var (colour, light) in new[]
        {
            ("pink", "light-pink"), ("purple", "light-epic"), ("yellow", "light-legendary"), ("blue", "light-rare"),
        })
            clips.Add(colour + "_intro", 8, frame => frame.Show(
                    light, scale: new Vector2(size * MathF.Sqrt(frame.Share)), angle: (frame.Share - 1) * raysApart / 6))
                .Add(colour + "_idle", 60, frame => frame.Show(
                    light, scale: new Vector2(size), angle: frame.Share * raysApart));
        return clips;
    }

    public FrameClips DrawBursts()
    {
        var clips = new FrameClips(art, Pace);
        foreach (var (label, piece) in new[]
        {
            ("burst_coins", "burst-coin"), ("burst_gems", "burst-pearl"), ("burst_tickets", "burst-ticket"),
        })
            clips.Add(label, BurstFrames, frame => Burst(frame, piece));
        return clips;
    }

    /// <summary>Draws a chest that hops twice, then pauses.</summary>
    private static void Hop(FrameDraft frame, string chest)
    {
        // Splits the clip into thirds: a hop tilted by 5, one tilted by -5, and a rest that starts
        // with a short squash. At a share of 0.5, hop is 1.5, so height is 1, tilt is -5 and the
        // width is 0.96.
        var hop = frame.Share * 3;
        var height = hop < 2 ? MathF.Sin(hop % 1 * MathF.PI) : 0;
        var tilt = hop < 2 ? (hop < 1 ? 5 : -5) * height : 0;
        var landing = hop is > 2 and < 2.4f ? MathF.Sin((hop - 2) / 0.4f * MathF.PI) : 0;
        Show(frame, chest + "closed", 46 * height, 1 - 0.04f * height + 0.08f * landing, tilt);
    }

    /// <summary>
    /// Divides the height by what it multiplies the width with, so the area stays the same; wide
    /// must not be 0. A positive height lifts the chest.
    /// </summary>
    private static void Show(FrameDraft frame, string drawing, float height = 0, float wide = 1, float angle = 0) =>
        frame.Show(drawing, new Vector2(0, -height), 1, new Vector2(Size * wide, Size / wide), angle);

    private static void Burst(FrameDraft frame, string piece)
    {
        const int count = 12;
        const float reach = 260, fall = 130;
        var time = frame.Share;
        // The last frame stays, so nothing is left in it.
        var alpha = Math.Clamp((1 - 1f / BurstFrames - time) * 3, 0, 1);
        for (var i = 0; i < count; i++)
        {
            // SinCos gives the sine first, hence y before x. Twelve pieces lie 30 degrees apart,
            // moved on by 0, 9 or 18 degrees and reaching 182, 221 or 260, so that they form no
            // plain ring.
            var (y, x) = MathF.SinCos(MathF.Tau * (i + 0.3f * (i % 3)) / count);
            var way = reach * (0.7f + 0.15f * (i % 3)) * MathF.Sqrt(time);
            // Pieces 3, 7 and 11 are gleams. The way grows with the root of time and the fall with
            // its square: halfway through, 71 percent of the way is done but 25 percent of the
            // fall.
            frame.Show(
                i % 4 == 3 ? "burst-gleam" : piece, new Vector2(x * way, y * way + fall * time * time), alpha,
                new Vector2(0.9f - 0.3f * time), 180 * time * (i % 2 == 0 ? 1 : -1));
        }
    }
}
