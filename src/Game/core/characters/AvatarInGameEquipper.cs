using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses this avatar in the player's saved outfit, and again whenever that changes.</summary>
public sealed class AvatarInGameEquipper : Component
{
    /// <summary>Set until the first try, and again while a bundle of the outfit is still opening.</summary>
    private bool m_WillTry = true;

    protected override void Created() => GameEventManager.AddObserver<OnAvatarOutfitChanged>(OnOutfitChanged);

    protected override void Destroyed() => GameEventManager.RemoveObserver<OnAvatarOutfitChanged>(OnOutfitChanged);

    protected override void Frame()
    {
        if (m_WillTry)
            Equip();
    }

    private void OnOutfitChanged(GameEvent eventRef) => Equip();

    private void Equip()
    {
        var manager = AvatarEquipManager.Instance;
        manager.SetTarget(SceneObject);
        m_WillTry = false;
        if (manager.TryEquipSavedOutfit(_ => m_WillTry = true))
            manager.Optimize();
    }
}
