using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades a text out and in again.</summary>
public sealed class TransparencyPulse : Component
{
    public Label? TextObject;

    /// <summary>In each frame.</summary>
    public float pulseSpeed = 0.02f;

    public bool autoPlay = true;
    public bool startWithFadeIn = true;

    /// <summary>How often it turns back before it stops; below 1 it goes on for ever.</summary>
    public int times = -1;

    private Colour rawColor;
    private bool playing = true;
    private int direction = -1;
    private float transparencyValue = 1;
    private int count;

    public void Play(bool fadeIn, int amount)
    {
        times = amount;
        count = 0;
        direction = fadeIn ? 1 : -1;
        playing = true;
    }

    protected override void Started()
    {
        if (TextObject != null)
            rawColor = TextObject.Colour;
        count = 0;
        playing = autoPlay;
        direction = startWithFadeIn ? 1 : -1;
    }

    protected override void Frame()
    {
        if (!playing)
            return;
        transparencyValue += pulseSpeed * direction;
        if (TextObject != null)
            TextObject.Colour = rawColor.WithAlpha(transparencyValue);
        if (direction < 0 ? transparencyValue >= 0 : transparencyValue <= 1)
            return;
        direction = -direction;
        if (times >= 1 && ++count == times)
            playing = false;
    }
}
