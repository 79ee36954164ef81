using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses this avatar in the player's saved outfit, and again whenever that changes.</summary>
public sealed class AvatarInGameEquipper : Component
{
    private bool m_DidEquip;

    protected override void Created() => GameEventManager.AddObserver<OnAvatarOutfitChanged>(OnOutfitChanged);

    protected override void Destroyed() => GameEventManager.RemoveObserver<OnAvatarOutfitChanged>(OnOutfitChanged);

    protected override void Frame()
    {
        if (!m_DidEquip)
            Equip();
    }

    private void OnOutfitChanged(GameEvent eventRef) => Equip();

    private void Equip()
    {
        var manager = AvatarEquipManager.Instance;
        manager.SetTarget(SceneObject);
        m_DidEquip = manager.TryEquipSavedOutfit();
        if (m_DidEquip)
            manager.Optimize();
    }
}
