using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Loading curtain: an awning comes down and meets a counter that comes up; then both part again.</summary>
internal static class CurtainClips
{
    private const float FramesPerSecond = 60;

    /// <summary>Frames of each movement, and number of frames until the game is fully covered.</summary>
    private const int Count = 15, CountUntilClosed = 9;

    /// <summary>Height at which they meet, in screen pixels.</summary>
    private const float ClosedHem = 738, ClosedCounter = 806;

    /// <summary>Positions at which they are off the screen.</summary>
    private const float OpenHem = -160, OpenCounter = 1010;

    /// <summary>Width of a drawing and of the whole cloth, which extends beyond both sides for wide screens.</summary>
    private const float PieceWidth = 960, ClothWidth = 2400;

    /// <summary>Length of the cloth in its drawing.</summary>
    private const float ClothLength = 250;

    public static readonly Rect Area = new(-800, 0, 1600, 1000);

    public static FrameClips Make(Artwork art) =>
        new FrameClips(art, FramesPerSecond)
            .Add("close", CountUntilClosed, frame => Draw(frame, TimeOf(frame, 0, CountUntilClosed)))
            .Add("rest", Count - CountUntilClosed, frame => Draw(frame, TimeOf(frame, CountUntilClosed, Count)))
            .Add("open", Count, frame => Draw(frame, 1 - TimeOf(frame, 0, Count)));

    /// <summary>
    /// Time from 0 before the first frame of a movement, which already shows some of it, to 1 in its last.
    /// </summary>
    /// <param name="start">Frame at which the clip begins; <paramref name="end"/> is exclusive.</param>
    private static float TimeOf(FrameDraft frame, int start, int end) =>
        (start + 1 + frame.Share * (end - start)) / Count;

    /// <summary>Easing curve with a delayed start, which overshoots and returns.</summary>
    private static float Swing(float time, float start)
    {
        const float overshoot = 0.9f;
        var left = 1 - Math.Clamp((time - start) / (1 - start), 0, 1);
        return 1 - left * left * ((overshoot + 1) * left - overshoot);
    }

    private static void Draw(FrameDraft frame, float time)
    {
        var hem = float.Lerp(OpenHem, ClosedHem, Swing(time, 0));
        Row(frame, "counter", float.Lerp(OpenCounter, ClosedCounter, Swing(time, 0.3f)));
        if (hem > 0)
        {
            var scale = new Vector2(1, (hem + 4) / ClothLength);
            for (var side = -1; side <= 1; side++)
                frame.Show("awning-cloth", new Vector2(side * ClothWidth, 0), scale: scale);
        }
        Row(frame, "awning-hem", hem);
    }

    private static void Row(FrameDraft frame, string drawing, float y)
    {
        for (var piece = -2; piece <= 2; piece++)
            frame.Show(drawing, new Vector2(piece * PieceWidth, y));
    }
}
