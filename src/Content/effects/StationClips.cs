using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Stations at rest and at work.</summary>
internal static class StationClips
{
    private const float FramesPerSecond = 15;

    /// <summary>Holds all that belongs to a station, from its place on the counter.</summary>
    public static readonly Rect Area = new(-64, -130, 128, 146);

    public static FrameClips CoffeeMachine(Artwork art) =>
        new FrameClips(art, FramesPerSecond)
            .Add("idle", 1, frame => frame.Show("st-coffee-1-shadow").Show("st-coffee-1-idle"))
            .Add("work", 18, frame =>
            {
                frame.Show("glow", new Vector2(0, -44), 0.75f + 0.25f * Wave(frame.Share));
                frame.Show("st-coffee-1-shadow");
                // It trembles, three times as fast as the light breathes.
                var swell = 0.012f * Wave(frame.Share * 3);
                frame.Show("st-coffee-1-work", scale: new Vector2(1 - swell, 1 + swell));
                Steam(frame, new Vector2(-7, -90), 0);
                Steam(frame, new Vector2(7, -92), 0.5f);
            });

    /// <summary>A wisp that rises, sways and fades.</summary>
    /// <param name="lead">Shares of the clip by which it is ahead.</param>
    private static void Steam(FrameDraft frame, Vector2 foot, float lead)
    {
        var share = (frame.Share + lead) % 1;
        var place = foot + new Vector2(2.5f * Wave(share), -16 * share);
        frame.Show("steam", place, MathF.Sin(MathF.PI * share), new Vector2(0.9f, 0.75f + 0.4f * share));
    }

    private static float Wave(float share) => MathF.Sin(MathF.Tau * share);
}
