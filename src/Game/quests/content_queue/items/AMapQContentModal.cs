namespace Marrowick.Game;

/// <summary>Window that reports when the player has finished with it, which may be before its scene is gone.</summary>
public abstract class AMapQContentModal(ContentType type, AssetPath scene) : AMapQContentScreen(type, scene)
{
    private protected bool m_IsActive;

    public override bool IsActive() => m_IsActive && base.IsActive();

    private protected void OnDone() => m_IsActive = false;
}
