using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Animations of stations at rest and at work. Work begins and ends in the resting pose, and lasts as long as the
/// station is busy.
/// </summary>
internal static class StationClips
{
    public const string Idle = "idle";
    public const string Work = "work";

    private const float FramesPerSecond = 30;
    private const int SteamingFrames = 72;

    /// <summary>Contains everything that belongs to a station, relative to its position on the counter.</summary>
    public static readonly Rect Area = new(-64, -130, 128, 146);

    /// <param name="frames">Number of frames of the work animation.</param>
    /// <param name="draw">Draws a frame by the progress of the work, 0 at rest.</param>
    /// <param name="hotSpot">Point that steams at rest too; null for none.</param>
    public static FrameClips Make(
        Artwork art, int frames, Action<FrameDraft, float> draw, bool glows = true, Vector2? hotSpot = null) =>
        new FrameClips(art, FramesPerSecond)
            .Add(Idle, hotSpot is null ? 1 : SteamingFrames, frame =>
            {
                draw(frame.Show("st-shadow"), 0);
                if (hotSpot is not { } spot)
                    return;
                Steam(frame, spot - new Vector2(8, 0), Part(frame.Share, 0, 0.65f));
                Steam(frame, spot + new Vector2(8, 0), Part(frame.Share, 0.35f, 1));
            })
            .Add(Work, frames, frame =>
            {
                var share = frame.Share + 0.5f / frames;
                if (glows)
                    frame.Show("glow", new Vector2(0, -48), MathF.Sqrt(Arch(share)), new Vector2(1.15f));
                draw(frame.Show("st-shadow"), share);
            });

    /// <summary>Draws steam that rises, sways and fades.</summary>
    public static void Steam(FrameDraft frame, Vector2 foot, float share, string drawing = "steam")
    {
        if (share is > 0 and < 1)
            frame.Show(drawing, foot + new Vector2(2.5f * Wave(share), -16 * share), Arch(share),
                new Vector2(0.9f, 0.75f + 0.4f * share));
    }

    public static void Bubble(FrameDraft frame, Vector2 start, float share)
    {
        if (share is > 0 and < 1)
            frame.Show("bubble", start + new Vector2(3 * Wave(share), -30 * share), MathF.Sqrt(Arch(share)),
                new Vector2(0.6f + 0.6f * share));
    }

    /// <summary>Scale of a thing that is squashed, stretched, and still again.</summary>
    public static Vector2 Bounce(float share)
    {
        var squash = 0.12f * Wave(share * 2) * (1 - share) * (1 - share);
        return new Vector2(1 + squash, 1 - squash);
    }

    /// <summary>Progress within a part of the clip, from 0 to 1.</summary>
    public static float Part(float share, float from, float to) => Math.Clamp((share - from) / (to - from), 0, 1);

    /// <summary>Parabola from 0 up to 1 and back, as for a thrown thing.</summary>
    public static float Arch(float share) => 4 * share * (1 - share);

    public static float Wave(float share) => MathF.Sin(MathF.Tau * share);
}
