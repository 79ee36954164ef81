/*
 * Draws the moving pictures of the ovens, soda taps, olive jars and the lettuce crate. The public
 * arrays hold one factory for each level, so index 0 builds level 1, and clips are built only when
 * a factory is given its Artwork. Soda, olives and lettuce pass a single drawing callback to Make,
 * while an oven fills its own FrameClips with a clip for each OvenView label.
 */
using System.Numerics;
using Marrowick.Game;
using static Marrowick.Content.StationClips;

namespace Marrowick.Content;

/// <summary>Work animations of the pizzeria's stations.</summary>
internal static class PizzeriaStations
{
    private const int DispensingFrames = 22;
    /// <summary>
    /// Rate of the oven clips: 45 frames of baking last 1.5 seconds, the 24 of smoking 0.8.
    /// </summary>
    private const float FramesPerSecond = 30;

    /// <summary>Salad bar: two shelves of three bowls.</summary>
    public static readonly Vector2[] SaladPlaces =
        [new(-36, -19), new(0, -19), new(36, -19), new(-36, -55), new(0, -55), new(36, -55)];

    /// <summary>One for each level.</summary>
    public static readonly Func<Artwork, FrameClips>[] Ovens =
        [static art => Oven(art, 1), static art => Oven(art, 2), static art => Oven(art, 3)];

    /// <summary>One for each level of the soda.</summary>
    public static readonly Func<Artwork, FrameClips>[] SodaTaps =
        [static art => SodaTap(art, 1), static art => SodaTap(art, 2), static art => SodaTap(art, 3)];

    /// <summary>One for each level of the pizza.</summary>
    public static readonly Func<Artwork, FrameClips>[] OliveJars =
        [static art => OliveJar(art, 1), static art => OliveJar(art, 2), static art => OliveJar(art, 3)];

    private static FrameClips SodaTap(Artwork art, int level) => Make(art, DispensingFrames, (frame, share) =>
    {
        // Only a share of exactly 0 gives the idle picture; other frames show the working one,
        // such as st-soda-2-work.
        frame.Show($"st-soda-{level}-{(share == 0 ? "idle" : "work")}", scale: Bounce(share));
        // The bubbles get overlapping stretches, 0 to 0.7 and 0.3 to 1, so that the second lags
        // behind the first.
        Bubble(frame, new Vector2(-10, -40), Part(share, 0, 0.7f));
        Bubble(frame, new Vector2(10, -36), Part(share, 0.3f, 1));
    });

    private static FrameClips OliveJar(Artwork art, int level) => Make(art, DispensingFrames, (frame, share) =>
        frame.Show($"st-olives-{level}-{(share == 0 ? "idle" : "work")}", scale: Bounce(share)));

    public static FrameClips LettuceCrate(Artwork art) => Make(art, DispensingFrames, (frame, share) =>
        frame.Show(share == 0 ? "st-lettuce-1-idle" : "st-lettuce-1-work", scale: Bounce(share)));

    private static FrameClips Oven(Artwork art, int level)
    {
        var clips = new FrameClips(art, FramesPerSecond);
        Add(OvenView.kEmpty, 1, null);
        Add(OvenView.kBaking, 45, "steam");
        Add(OvenView.kReady, 60, "steam");
        Add(OvenView.kSmoking, 24, "steam");
        Add(OvenView.kBurnt, 60, "steam");
        return clips;

        // The label names the clip and also completes the picture's name, so a new label needs a
        // picture for each oven level.
        void Add(string label, int frames, string? smoke) => clips.Add(label, frames, frame =>
        {
            frame.Show("st-shadow", scale: new Vector2(1.3f));
            if (label is OvenView.kBaking or OvenView.kReady)
                frame.Show("glow", new Vector2(0, -60), 0.7f, new Vector2(1.5f));
            // A burning oven trembles.
            var hurry = label == OvenView.kSmoking ? 0.02f * Wave(frame.Share * 2) : 0.006f * Wave(frame.Share);
            // Width shrinks as height grows: a hurry of 0.02 gives 0.98 by 1.02.
            frame.Show($"st-oven-{level}-{label}", scale: new Vector2(1 - hurry, 1 + hurry));
            if (smoke is null)
                return;
            Steam(frame, new Vector2(-6, -148), Part(frame.Share, 0, 0.7f), smoke);
            Steam(frame, new Vector2(7, -150), Part(frame.Share, 0.3f, 1), smoke);
        });
    }
}
