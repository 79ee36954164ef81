using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// The last tap in a shift that was refused while a tutorial was about to begin or between two steps. It follows when the
/// tutorial asks for it or allows everything, since the player sees no difference between that moment and the next.
/// </remarks>
public sealed partial class TutorialManager
{
    /// <summary>Seconds after which a tap was meant for something that has changed since.</summary>
    private const float KeepingTime = 3;

    /// <summary>Seconds for which the words that ask for the tap are visible before it follows.</summary>
    private const float TimeToSeeWords = 0.8f;

    /// <summary>Seconds after a tap in which another one on the same object is the rest of a double tap.</summary>
    private const float DoubleTapTime = 0.6f;

    private SceneObject? m_KeptTap;
    private double m_KeptTapEnd;

    /// <summary>When the kept tap follows; null until the tutorial has asked for it.</summary>
    private double? m_KeptTapDue;

    private string m_LastTap = "";
    private double m_DoubleTapEnd;

    /// <summary>Call when something was tapped that <see cref="AllowsTap"/> refuses.</summary>
    internal void KeepTap(SceneObject target)
    {
        var now = Runtime.Clock.RealTime;
        // While words ask for one tap, any other is a mistake.
        if (m_WaitForTaps.Count == 0 && (target.Name != m_LastTap || now >= m_DoubleTapEnd))
            (m_KeptTap, m_KeptTapEnd, m_KeptTapDue) = (target, now + KeepingTime, null);
    }

    /// <summary>Returns what the kept tap was on when it is due, once.</summary>
    internal SceneObject? TakeKeptTap()
    {
        var (target, now) = (m_KeptTap, Runtime.Clock.RealTime);
        if (target == null || m_KeptTapDue is null && now >= m_KeptTapEnd)
        {
            m_KeptTap = null;
            return null;
        }
        if (!AllowsTap(target.Name))
            return null;
        if (!AllowsAllTaps)
        {
            if (m_WaitForTaps.ContainsKey(target.Name))
                m_KeptTapDue ??= now + TimeToSeeWords;
            if (m_KeptTapDue is not { } due || now < due)
                return null;
        }
        m_KeptTap = null;
        return target;
    }

    private void RememberTap(string objectName)
    {
        (m_LastTap, m_DoubleTapEnd) = (objectName, Runtime.Clock.RealTime + DoubleTapTime);
        m_KeptTap = null;
    }
}
