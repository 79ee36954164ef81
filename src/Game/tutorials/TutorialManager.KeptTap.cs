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

    /// <summary>Seconds after a tap in which another one on the same object is the rest of a double tap.</summary>
    private const float DoubleTapTime = 0.6f;

    private SceneObject? m_KeptTap;
    private double m_KeptTapEnd;

    private string m_LastTap = "";
    private double m_DoubleTapEnd;

    /// <summary>Call when something was tapped that <see cref="AllowsTap"/> refuses.</summary>
    internal void KeepTap(SceneObject target)
    {
        var now = Runtime.Clock.RealTime;
        // While words ask for one tap, any other is a mistake.
        if (m_WaitForTaps.Count == 0 && (target.Name != m_LastTap || now >= m_DoubleTapEnd))
            (m_KeptTap, m_KeptTapEnd) = (target, now + KeepingTime);
    }

    /// <summary>Returns whether the player has already done what the tutorial asks for next, so that it need not wait.</summary>
    internal bool HasKeptNextTap() =>
        m_KeptTap != null && Runtime.Clock.RealTime < m_KeptTapEnd && m_ActiveTutorial?.AsksNextFor(m_KeptTap.Name) == true;

    /// <summary>Returns what the kept tap was on as soon as it is accepted, once.</summary>
    internal SceneObject? TakeKeptTap()
    {
        var target = m_KeptTap;
        if (target == null || Runtime.Clock.RealTime >= m_KeptTapEnd)
        {
            m_KeptTap = null;
            return null;
        }
        if (!AllowsTap(target.Name) || !AllowsAllTaps && !m_WaitForTaps.ContainsKey(target.Name))
            return null;
        m_KeptTap = null;
        return target;
    }

    private void RememberTap(string objectName)
    {
        (m_LastTap, m_DoubleTapEnd) = (objectName, Runtime.Clock.RealTime + DoubleTapTime);
        m_KeptTap = null;
    }
}
