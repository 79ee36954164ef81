using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The dial has the chain counter in its middle, which is there before the dial is open to the player.</summary>
public sealed class BriskoDialView : Component
{
    [Authored] internal SceneObject m_Dial = null!;
    [Authored] internal SceneObject m_Face = null!;

    /// <summary>Seen while there is nothing to count.</summary>
    [Authored] internal SceneObject m_Sign = null!;

    [Authored] internal CanvasFlashAnimController m_Counter = null!;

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
    }
}
