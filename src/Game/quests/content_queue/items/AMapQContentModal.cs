namespace Marrowick.Game;

/// <summary>One that tells when the player is done with it, which may be before its scene is gone.</summary>
public abstract class AMapQContentModal(ContentType type, AssetPath scene) : AMapQContentScreen(type, scene)
{
    private protected bool m_IsActive;

    public override bool IsActive() => m_IsActive && base.IsActive();

    private protected void OnDone() => m_IsActive = false;
}
