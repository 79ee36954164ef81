using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Visual arc for an object that the game logic has moved instantly. The default value is a finished arc.
/// </summary>
/// <param name="height">Height above the straight line.</param>
/// <param name="hops">Number of times that the object touches the ground, the last one at the end.</param>
internal struct Arc(Vector3 start, float height, float seconds, int hops = 1)
{
    private float m_Left = 1;

    public readonly bool IsOver => m_Left <= 0;

    public readonly float Share => 1 - m_Left;

    /// <summary>From 0 on the ground to 1 at the top.</summary>
    public readonly float Rise
    {
        get
        {
            var share = hops * Share % 1;
            return 4 * share * (1 - share);
        }
    }

    /// <summary>Current height above the ground.</summary>
    public readonly float Height => height * Rise;

    /// <summary>Creates the arc of a dish between a hand and a station or table.</summary>
    public static Arc Toss(Vector3 start) => new(start, 0.3f, 0.2f);

    /// <summary>Creates the arc of a finished dish from the cook to his counter, slow enough to be seen.</summary>
    public static Arc Serve(Vector3 start) => new(start, 0.25f, 0.4f);

    /// <summary>Creates the arc of a dish into the bin, which is high and slow, so that nobody misses it.</summary>
    public static Arc ThrowAway(Vector3 start) => new(start, 0.8f, 0.36f);

    /// <summary>Advances by one frame and returns the position.</summary>
    /// <param name="end">May move during the flight.</param>
    public Vector3 Advance(Vector3 end)
    {
        if (IsOver)
            return end;
        m_Left = Math.Max(0, m_Left - Runtime.Clock.FrameTime / seconds);
        var place = Vector3.Lerp(start, end, hops > 1 ? Share : Ease.OutSine.At(Share));
        // Hops lead around tables: into the room first, and then across. Who only has to go across passes behind them.
        if (hops > 1 && MathF.Abs(end.Y - start.Y) > MathF.Abs(end.X - start.X) / 3)
            place.Y = float.Lerp(start.Y, end.Y, Ease.OutQuintic.At(Share));
        return place + new Vector3(0, Height, 0);
    }
}
