using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Sparks that fly when a number changes, or where the player clicks.</summary>
internal sealed class MiniGameSparks(ContentBuild build)
{
    private const string Flying = "flying";
    private const float Reach = 90;

    private static readonly Rect s_Area = new(-Reach, -Reach, 2 * Reach, 2 * Reach);

    private readonly CanvasFlashAnimRTData m_Clips = new FrameClips(build.Art("goals"), 30)
        .Add("blank", 1, static _ => { })
        .Add(Flying, 10, static frame =>
        {
            const int sparks = 9;
            const float end = 0.85f, start = 30;
            for (var i = 0; i < sparks && frame.Share < end; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / sparks);
                var way = start + (Reach - start - 12) * MathF.Sqrt(frame.Share);
                frame.Show("goal-spark", new Vector2(cos, sin) * way, scale: new Vector2(1.9f * (1 - frame.Share)));
            }
        })
        .AddTo(build.Bundle(MiniGameStage.Bundle), "minigame_sparks", s_Area);

    /// <param name="x">Centre of the sparks.</param>
    public T AddTo<T>(Pane pane, float x, float y) where T : PeriodicFlashAnim, new()
    {
        var place = pane.Part("Sparks", s_Area with { X = x - Reach, Y = y - Reach }).Object;
        place.AddComponent<CanvasMesh>().TakesRays = false;
        place.AddComponent<CanvasFlashAnimRenderer>().Data = m_Clips;
        var flash = place.AddComponent<T>();
        flash.m_Controller = place.AddComponent<CanvasFlashAnimController>();
        (flash.m_AnimTimeline, flash.dontuseTimeInterval) = (Flying, true);
        return flash;
    }
}
