/*
 * Plays the icon's idle or active animation, shows a countdown and a sale mark, and cross-fades
 * the animated icon with a still image. The animation and the end date are set only when they
 * change, so the setters can be called on each frame. The fade runs by itself in Frame, depending
 * on whether the town is seen.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Part of the secret menu's button that an episode provides. It fades while other windows are open.</summary>
public sealed class SecretMenuHudIconDisplay : Component
{
    private const float FadePerSecond = 2.25f;

    [Authored] internal MarrowickUITimer m_CountdownTimer;
    [Authored] internal SkeletonGraphic m_IconAnim;

    /// <summary>Takes the place of the animated icon while that is faded.</summary>
    [Authored] internal Image m_Still;

    [Authored] internal SceneObject m_SaleIcon;

    private string m_CurAnim = "";

    public void SetReadyToClaim(bool isReady)
    {
        var name = isReady ? "Active" : "Idle";
        // Setting the same animation again would restart it from its beginning.
        if (name == m_CurAnim)
            return;
        m_CurAnim = name;
        if (m_IconAnim.State is not { } state)
            return;
        state.ClearTracks();
        state.SetAnimation(0, name, loop: true);
    }

    public void SetTimerVisible(bool isVisible) => GameObjectUtils.LazySetActive(m_CountdownTimer, isVisible);

    public void SetTimerEndDateMS(long endDateMS)
    {
        if (m_CountdownTimer.EndDate != endDateMS)
            m_CountdownTimer.PopulateEndDateMS(endDateMS);
    }

    public void ToggleSMPSale(bool isOn) => GameObjectUtils.LazySetActive(m_SaleIcon, isOn);

    protected override void Frame()
    {
        var isSeen = Runtime.Scenes.Active == SceneObject.Scene || RewardsModal.IsTownSeenBelow;
        // A full fade takes 1 / 2.25, or about 0.44 seconds. At 60 frames a second, each step is
        // 0.0375.
        var way = Runtime.Clock.FrameTime * FadePerSecond * (isSeen ? 1 : -1);
        m_IconAnim.Colour = m_IconAnim.Colour with { A = Math.Clamp(m_IconAnim.Colour.A + way, 0, 1) };
        // Taken from the clamped value, so the two opacities add up to 1.
        m_Still.Colour = m_Still.Colour with { A = 1 - m_IconAnim.Colour.A };
    }
}
