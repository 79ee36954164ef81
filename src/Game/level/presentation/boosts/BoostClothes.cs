using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the heroine wear an accessory when a boost selected for the level is activated for her.</summary>
public sealed class BoostClothes : Component, IActiveBoostsListener
{
    [Authored] internal BoostEffect.Type m_ActivatedEffect;
    [Authored] internal AvatarItemAsset? m_Accessory;

    private GameContextPublisher? m_Publisher;

    /// <remarks>Boosts of guests and of the brisko mode may have the same effect.</remarks>
    public void OnActiveBoosts(GameEntity entity, List<Boost> active)
    {
        var selected = PlayerDataController.Instance.BoostConsumer.ActiveItems ?? [];
        if (m_Accessory == null || !entity.isAttendant
            || Boost.GetBoostWithEffect(selected, m_ActivatedEffect) is not { } boost || !active.Contains(boost))
            return;
        var heroine = GameEntityLink.GetLinkedGameObject(entity);
        var equipper = heroine == null ? null : heroine.FindBelow<AvatarInGameEquipper>();
        if (equipper != null)
            equipper.Borrow(m_Accessory);
    }

    protected override void Enabled()
    {
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasActiveBoostsListener)
            listener.AddActiveBoostsListener(this);
    }

    protected override void Disabled()
    {
        if (m_Publisher?.Get() is { hasActiveBoostsListener: true } listener)
            listener.RemoveActiveBoostsListener(this);
    }
}
