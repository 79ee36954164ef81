using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses this avatar in the player's saved outfit, and again whenever that changes.</summary>
public sealed class AvatarInGameEquipper : Component
{
    private const int NoItem = -1;

    /// <summary>Set until the first try, and again while a bundle of the outfit is still opening.</summary>
    private bool m_WillTry = true;

    private AvatarItemAsset? m_Borrowed;

    /// <summary>Adds an accessory that does not belong to the player, to whatever outfit she wears.</summary>
    public void Borrow(AvatarItemAsset accessory) => (m_Borrowed, m_WillTry) = (accessory, true);

    protected override void Created() => GameEventManager.AddObserver<OnAvatarOutfitChanged>(OnOutfitChanged);

    protected override void Destroyed() => GameEventManager.RemoveObserver<OnAvatarOutfitChanged>(OnOutfitChanged);

    protected override void Frame()
    {
        if (m_WillTry)
            Equip();
    }

    private void OnOutfitChanged(GameEvent eventRef) => Equip();

    private void Equip() => AvatarEquipManager.Instance.DressOther(SceneObject, () =>
    {
        var manager = AvatarEquipManager.Instance;
        m_WillTry = false;
        var isDressed = manager.TryEquipSavedOutfit(_ => m_WillTry = true);
        if (m_Borrowed != null && !m_WillTry)
        {
            // Otherwise she would put on the outfit of another figure.
            if (!isDressed)
                manager.UnEquipAll(buildAvatar: false);
            manager.EquipAccessory(NoItem, m_Borrowed);
            isDressed = true;
        }
        if (isDressed)
            manager.Optimize();
    });
}
