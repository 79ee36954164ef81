/*
 * Reacts when the container of one of the heroine's hands changes: an occupied hand plays a pickup
 * sound, an emptied one a drop-off sound. The pickup also stores both sounds on the hand, because
 * the occupant can no longer be asked once the hand is empty; the drop-off plays the stored sound
 * and removes it. Both go through PlaySingleInstanceAudio, which spaces out identical sounds with
 * the help of a shared list.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Plays sounds when the heroine picks up or puts down a supply. Each hand remembers the sound for putting it down.
/// </summary>
public sealed class SupplyAudioSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Minimum seconds between two identical sounds.</summary>
    private const float PickupGap = 0.1f, DropoffGap = 0.2f;

    private static readonly (string Pickup, string Dropoff) s_Drink =
        ("event:/sfx/general_gameplay/pickup_drink", "event:/sfx/general_gameplay/deliver_drink");

    private static readonly (string Pickup, string Dropoff) s_Order =
        ("event:/sfx/general_gameplay/pickup_order", "event:/sfx/general_gameplay/deliver_order");

    private readonly Group<GameEntity> m_Ended = contexts.game.GetGroup(LevelStateUtils.EndedOrEnding);

    /// <summary>Sounds that have just been played or are scheduled.</summary>
    private readonly List<string> m_AudioEventList = [];

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Container.Added());

    /// <summary>
    /// Nothing sounds once the level has ended or is ending.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.hasContainer && m_Ended.Count == 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var hand in entities)
        {
            // Containers that are not carried by the attendant change too, and are passed over
            // here.
            if (GameNodeUtils.FindInParents(hand, contexts.game, static node => node.isAttendant) is null)
                continue;
            if (ContainerUtils.IsEmpty(hand))
                PlayDropoffSfx(hand);
            else if (ContainerUtils.GetOccupant(hand, contexts.game) is { } occupant)
                PlayPickupSfx(hand, occupant);
        }
    }

    private static (string Pickup, string Dropoff) GetSupplyAudio(GameEntity occupant)
    {
        // Anything without a supply configuration sounds like an order.
        if (!occupant.hasSupply || occupant.supply.config is not { } supply)
            return s_Order;
        var usual = supply.supplyType == Supply.SupplyType.Drink ? s_Drink : s_Order;
        var own = SupplyAudioConfigLoader.Instance;
        // Each sound falls back on its own: a supply that configures only a pickup sound keeps the
        // usual drop-off sound.
        return (
            own.TryFindPickupSfxForSupply(supply.id) is { Length: > 0 } pickup ? pickup : usual.Pickup,
            own.TryFindDropoffSfxForSupply(supply.id) is { Length: > 0 } dropoff ? dropoff : usual.Dropoff);
    }

    private void PlayDropoffSfx(GameEntity hand)
    {
        // Without an earlier pickup there is nothing to play. Since the component is removed after
        // playing, a further change of the empty hand stays silent.
        if (!hand.hasSupplyAudio)
            return;
        PlaySingleInstanceAudio(hand.supplyAudio.dropOffSfx, GameEntityLink.GetLinkedGameObject(hand), DropoffGap);
        hand.RemoveSupplyAudio();
    }

    private void PlayPickupSfx(GameEntity hand, GameEntity occupant)
    {
        var (pickup, dropoff) = GetSupplyAudio(occupant);
        // Replacing also covers a hand that goes from one supply to another without being empty in
        // between.
        hand.ReplaceSupplyAudio(pickup, dropoff);
        PlaySingleInstanceAudio(pickup, GameEntityLink.GetLinkedGameObject(hand), PickupGap);
    }

    private void PlaySingleInstanceAudio(string audioEvent, SceneObject? source, float gap)
    {
        // Entries still in the list decide the delay. With a gap of 0.1, three equal pickups at
        // once find 0, 1 and 2 entries: the first plays now, the others after 0.1 and 0.2 seconds.
        var ahead = m_AudioEventList.Count(waiting => waiting == audioEvent);
        // A sound that could not be played is not listed, so it does not delay the next one.
        if (ahead == 0 && AudioManager.Instance.PlaySound(audioEvent, obj: source) is null)
            return;
        m_AudioEventList.Add(audioEvent);
        // The callback removes one entry, so each call frees just its own place. A sound played at
        // once is freed after 0.9 of the gap, slightly before a second one would be due.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (ahead > 0)
                    AudioManager.Instance.PlaySound(audioEvent, obj: source);
                m_AudioEventList.Remove(audioEvent);
            },
            gap * (ahead > 0 ? ahead : 0.9f));
    }
}
