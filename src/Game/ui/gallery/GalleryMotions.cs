/*
 * Starts one sample motion per public method; the time bonus is posted with m_Start and a callback
 * that does nothing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GalleryMotions : Component
{
    [Authored] internal ShakeGameObject m_Shake;
    [Authored] internal PulseAnimation m_Pulse;

    /// <summary>Start of the flight.</summary>
    [Authored] internal Transform m_Start;

    public void Shake() => m_Shake.DoShake();

    public void Pulse() => m_Pulse.Play();

    public void AddTime() => AddingGameTime.Post(m_Start, "+5", static () => { });
}
