using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Blocks input to its canvas from a tap that opens another scene until the scene is loading.</summary>
public sealed class DisableForPendingSceneChange : Component
{
    private UIRaycaster? m_Raycaster;
    private bool m_IsBlocked;

    protected override void Enabled()
    {
        m_Raycaster = GetComponent<UIRaycaster>();
        GameEventManager.AddObserver<PendingSceneChangeEvent>(OnPendingSceneChangeEvent);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<PendingSceneChangeEvent>(OnPendingSceneChangeEvent);
        Block(false);
    }

    private void OnPendingSceneChangeEvent(GameEvent eventRef) => Block(((PendingSceneChangeEvent)eventRef).isPending);

    /// <summary>Blocks only once, even if two scene changes are announced in succession.</summary>
    private void Block(bool isBlocked)
    {
        if (m_Raycaster == null || m_IsBlocked == isBlocked)
            return;
        m_IsBlocked = isBlocked;
        if (isBlocked)
            m_Raycaster.PushDisable();
        else
            m_Raycaster.PopDisable();
    }
}
