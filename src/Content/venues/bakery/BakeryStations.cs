/*
 * Builds the frame animations of the bakery's kneading benches, cake ovens and icing bag, which
 * BakeryContent passes to its builder. Benches and ovens have one factory for each of three
 * levels, and the level becomes part of the picture's name; the icing bag has a single look.
 */
using System.Numerics;
using Marrowick.Game;
using static Marrowick.Content.StationClips;

namespace Marrowick.Content;

/// <summary>Work animations of the bakery's stations.</summary>
internal static class BakeryStations
{
    private const int IcingFrames = 22;
    private const int KneadingFrames = 17;
    private const float FramesPerSecond = 30;

    /// <summary>One for each level.</summary>
    public static readonly Func<Artwork, FrameClips>[] KneadingBenches =
        [static art => Bench(art, 1), static art => Bench(art, 2), static art => Bench(art, 3)];

    /// <inheritdoc cref="KneadingBenches"/>
    public static readonly Func<Artwork, FrameClips>[] CakeOvens =
        [static art => Oven(art, 1), static art => Oven(art, 2), static art => Oven(art, 3)];

    /// <summary>
    /// A share of exactly 0 shows the idle picture, and all later frames show the work picture.
    /// </summary>
    public static FrameClips IcingBag(Artwork art) => Make(art, IcingFrames, (frame, share) =>
        frame.Show(share == 0 ? "st-icing-idle" : "st-icing-work", scale: Bounce(share)));

    private static FrameClips Bench(Artwork art, int level) => Make(art, KneadingFrames, (frame, share) =>
        frame.Show($"st-kneading-{level}-{(share == 0 ? "idle" : "work")}", scale: Bounce(share)));

    private static FrameClips Oven(Artwork art, int level)
    {
        var clips = new FrameClips(art, FramesPerSecond);
        // At 30 frames per second, baking lasts 1.5 seconds, smoking 0.8, and ready and burnt 2
        // each.
        Add(OvenView.kEmpty, 1);
        Add(OvenView.kBaking, 45);
        Add(OvenView.kReady, 60);
        Add(OvenView.kSmoking, 24);
        Add(OvenView.kBurnt, 60);
        return clips;

        void Add(string label, int frames) => clips.Add(label, frames, frame =>
        {
            // A burning oven trembles.
            var hurry = label == OvenView.kSmoking ? 0.02f * Wave(frame.Share * 2) : 0.006f * Wave(frame.Share);
            // Width shrinks by as much as height grows. The label is part of the picture's name,
            // so each level needs a picture for all five.
            frame.Show($"st-cake-oven-{level}-{label}", scale: new Vector2(1 - hurry, 1 + hurry));
        });
    }
}
