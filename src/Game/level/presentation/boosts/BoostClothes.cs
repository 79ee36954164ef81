using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the heroine wear an accessory when a boost selected for the level is activated for her.</summary>
public sealed class BoostClothes : ActiveBoostsObserver
{
    [Authored] internal BoostEffect.Type m_ActivatedEffect;
    [Authored] internal AvatarItemAsset m_Accessory;

    /// <remarks>Boosts of guests and of the brisko mode may have the same effect.</remarks>
    public override void OnActiveBoosts(GameEntity entity, List<Boost> active)
    {
        var selected = PlayerDataController.Instance.BoostConsumer.ActiveItems ?? [];
        if (!entity.isAttendant || Boost.GetBoostWithEffect(selected, m_ActivatedEffect) is not { } boost
            || !active.Contains(boost))
            return;
        var heroine = GameEntityLink.GetLinkedGameObject(entity);
        var equipper = heroine == null ? null : heroine.FindBelow<AvatarInGameEquipper>();
        if (equipper != null)
            equipper.Borrow(m_Accessory);
    }
}
