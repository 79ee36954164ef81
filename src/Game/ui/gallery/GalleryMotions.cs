using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GalleryMotions : Component
{
    [Authored] internal ShakeGameObject? m_Shake;
    [Authored] internal PulseAnimation? m_Pulse;

    /// <summary>Start of the flight.</summary>
    [Authored] internal Transform? m_Start;

    public void Shake()
    {
        if (m_Shake != null)
            m_Shake.DoShake();
    }

    public void Pulse()
    {
        if (m_Pulse != null)
            m_Pulse.Play();
    }

    public void AddTime()
    {
        if (m_Start != null)
            AddingGameTime.Post(m_Start, "+5", static () => { });
    }
}
