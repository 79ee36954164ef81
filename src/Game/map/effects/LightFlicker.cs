/*
 * Alternates a lamp between a steady time at full opacity and a flicker with a new random opacity
 * in each frame. m_Time runs through one cycle: nothing changes until m_OnTime, then the flicker
 * lasts for m_FlickerTime, and then Frame restores full opacity and draws the next cycle. A tap
 * replaces the current cycle with one that flickers immediately, using the tap values.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lamp that flickers now and then, and more strongly after a tap.</summary>
public sealed class LightFlicker : MapTap
{
    /// <summary>Seconds, like all times here.</summary>
    [Authored] internal float onTimeMin = 5;

    [Authored] internal float onTimeMax = 60;
    [Authored] internal float flickerTimeMin;
    [Authored] internal float flickerTimeMax = 1;
    [Authored] internal float flickerAlphaMin = 0.8f;

    /// <summary>Empty for none.</summary>
    [Authored] internal string flickerSfx = "";

    [Authored] internal float tapFlickerTimeMin = 1;
    [Authored] internal float tapFlickerTimeMax = 3;
    [Authored] internal float tapFlickerAlphaMin = 0.5f;
    [Authored] internal string tapFlickerSfx = "";

    private SpriteRenderer m_SpriteRenderer = null!;
    private float m_OnTime;
    private float m_FlickerTime;
    private float m_AlphaMin;
    private float m_Time;
    private string m_Sfx = "";

    /// <summary>Returns a random number that is more likely to be near the minimum.</summary>
    public static float LinearRandomRange(float min, float max) =>
        min + (max - min) * Math.Min(Math.Abs(Runtime.Random.Value - Runtime.Random.Value), 1);

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        (m_Time, m_OnTime) = (0, 0);
        (m_FlickerTime, m_AlphaMin) = (LinearRandomRange(tapFlickerTimeMin, tapFlickerTimeMax), tapFlickerAlphaMin);
        m_Sfx = tapFlickerSfx;
        return true;
    }

    protected override void Created()
    {
        m_SpriteRenderer = GetComponent<SpriteRenderer>()!;
        if (m_SpriteRenderer != null)
            return;
        Log.Error("LightFlicker on an object with no SpriteRenderer");
        IsEnabled = false;
    }

    protected override void Frame()
    {
        m_Time += Runtime.Clock.FrameTime;
        if (m_Time <= m_OnTime)
            return;
        if (!string.IsNullOrWhiteSpace(m_Sfx))
            AudioManager.Instance.PlaySound(m_Sfx, obj: SceneObject);
        // Cleared so that the sound plays once per flicker and not in each of its frames.
        m_Sfx = "";
        // Before the first draw both times are 0, so this is false and the first cycle is drawn.
        var isFlickering = m_Time < m_OnTime + m_FlickerTime;
        if (!isFlickering)
        {
            (m_Time, m_OnTime) = (0, Runtime.Random.Range(onTimeMin, onTimeMax));
            (m_FlickerTime, m_AlphaMin) = (LinearRandomRange(flickerTimeMin, flickerTimeMax), flickerAlphaMin);
            // Only stored here; it is played when the steady time is over.
            m_Sfx = flickerSfx;
        }
        // The bounds are swapped so that values near 1 are likelier: with m_AlphaMin at 0.8,
        // random values of 0.9 and 0.4 give 1 - 0.2 * 0.5 = 0.9.
        m_SpriteRenderer.SetAlpha(isFlickering ? LinearRandomRange(1, m_AlphaMin) : 1);
    }
}
