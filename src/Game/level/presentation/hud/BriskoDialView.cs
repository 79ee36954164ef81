using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Brisko meter with the chain counter in its centre. The counter is available before the meter is unlocked.
/// </summary>
public sealed class BriskoDialView : Component
{
    [Authored] internal SceneObject m_Dial = null!;
    [Authored] internal SceneObject m_Face = null!;

    /// <summary>Shown while there is no chain.</summary>
    [Authored] internal SceneObject m_Sign = null!;

    [Authored] internal CanvasFlashAnimController m_Counter = null!;

    /// <summary>Says what is counted.</summary>
    [Authored] internal SceneObject m_Caption = null!;

    protected override void Created()
    {
        m_Dial.IsActive = FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);
        ShowFace();
    }

    protected override void LateFrame() => ShowFace();

    private void ShowFace()
    {
        m_Face.IsActive = m_Dial.IsActive || m_Counter.IsPlaying;
        m_Sign.IsActive = m_Dial.IsActive && !m_Counter.IsPlaying;
        m_Caption.IsActive = m_Counter.IsPlaying;
    }
}
