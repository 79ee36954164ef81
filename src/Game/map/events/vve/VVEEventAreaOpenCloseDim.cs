using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the event's building dark and closed while the player cannot enter.</summary>
public sealed class VVEEventAreaOpenCloseDim : AVVEEventAreaView
{
    [Authored] internal SpriteRenderer[] m_SpriteRenderers = [];
    [Authored] internal SceneObject[] m_GameObjectsWhenClosed = [], m_GameObjectsWhenOpen = [];
    [Authored] internal SkeletonAnimation m_SkeletonAnimation;
    [Authored] internal SceneObject m_lockIcon;
    [Authored] internal Colour m_OpenColor = Colour.White;
    [Authored] internal Colour m_ClosedColor = new(0.4f, 0.4f, 0.4f);

    /// <summary>Current animation, which is applied again when the figure is loaded late.</summary>
    private string m_Playing = "";

    private protected override void UpdateState()
    {
        var isUnlocked = LTEventInstanceVVE.CanProceedToVVE() && Instance?.IsUnlockLevelReached() == true;
        Apply(
            isOpen: isUnlocked && !IsForcedShut && Instance!.IsActive(Now),
            // A different lock is shown as long as the player has not unlocked the event.
            isLockedForLong: IsForcedShut || !isUnlocked);
    }

    private void Apply(bool isOpen, bool isLockedForLong)
    {
        foreach (var sprite in m_SpriteRenderers)
            sprite.Colour = isOpen ? m_OpenColor : m_ClosedColor;
        if (m_SpriteRenderers.Length > 0)
            GameObjectUtils.LazySetActive(m_lockIcon, !isOpen);
        GameObjectUtils.LazySetActive(m_GameObjectsWhenClosed, !isOpen);
        GameObjectUtils.LazySetActive(m_GameObjectsWhenOpen, isOpen);
        if (!m_SkeletonAnimation.IsValid || m_SkeletonAnimation.AnimationName == VVEEventMainBuildingButton.DoorOpening)
            return;
        var animation = isOpen ? VVEEventMainBuildingButton.OpenIdle : isLockedForLong ? "Locked2" : "Locked";
        if (animation == m_Playing && m_SkeletonAnimation.AnimationName == animation)
            return;
        m_Playing = animation;
        SkeletonUtils.PlaySequence(m_SkeletonAnimation, [animation], willLoopFinalLabel: isOpen, null);
    }
}
