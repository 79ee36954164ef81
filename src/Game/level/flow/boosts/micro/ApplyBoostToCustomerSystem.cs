/*
 * Once a thrown boost loses its Fling, its effects go to the entity that its connector names as
 * target, and the projectile is removed. CanReceive decides whether the target can still use the
 * boost, then Apply gives loot, happiness and departure in that order. The visual parts outlast
 * this step: they run on through CallAtEnd and tweens. Callbacks that touch an entity after an
 * effect therefore keep its id and look it up again, because the guest may be gone by then.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Applies a boost when it reaches the guest. If it arrives too late, it is lost.</summary>
public sealed class ApplyBoostToCustomerSystem(Contexts contexts) : ReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>World units that balloons rise, and how long that takes. Their effect does the same.</summary>
    internal const float FlightHeight = 5.7f, SecondsOfFlight = 4 / 3f;

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Fling.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasFling: false, hasConnector: true }
        && (entity.hasSetHappinessPercent || entity.hasSetAutoLeaveTime);

    protected override void Execute(List<GameEntity> entities)
    {
        foreach (var projectile in entities)
        {
            if (!projectile.hasConnector)
            {
                DebugUtils.LogError(
                    "Apply boost to customer filters that entity has a connector, but this entity no longer does. "
                    + "Is an external script destroying the entity asynchronously? "
                    + "Guarding, otherwise an exception was logged on iOS, attached to MRWCK-11340.");
                continue;
            }
            if (m_Context.GetEntityWithId(projectile.connector.targetId) is { } target)
            {
                if (CanReceive(projectile, target))
                    Apply(projectile, target);
                // Done even if the boost came too late, so a target that could not receive it does
                // not keep the changed decay.
                if (target.hasHappinessDecayMultiplier)
                    target.RemoveHappinessDecayMultiplier();
            }
            // Also reached when the target no longer exists or could not receive the boost; the
            // projectile is spent either way.
            EntityAssetPoolerUtils.Remove(projectile);
        }
    }

    /// <summary>
    /// Runs the call once. The listener detaches itself first, because effects come from a pool and
    /// a listener left behind would fire again when the same player is reused for another guest.
    /// </summary>
    private static void CallAtEnd(FlashAnimController effect, Action call)
    {
        effect.OnFinalLabelEndedEvent += Listen;

        void Listen(FlashAnimController player, string label)
        {
            player.OnFinalLabelEndedEvent -= Listen;
            call();
        }
    }

    /// <summary>
    /// A boost with both effects is accepted in any state, one that only makes guests leave needs a
    /// target that is not leaving yet, and one that only cheers up needs a happiness entity.
    /// </summary>
    private bool CanReceive(GameEntity projectile, GameEntity target) => projectile.hasSetAutoLeaveTime
        ? projectile.hasSetHappinessPercent || !CustomerUtils.IsInLeavingState(target)
        : CustomerUtils.GetHappinessEntity(target, m_Context) is not null;

    private void Apply(GameEntity projectile, GameEntity target)
    {
        // The loot depends on the level of the station that threw the boost; without a level there
        // is none.
        if (StationUtils.GetStationLevel(m_Context.GetEntityWithId(projectile.connector.sourceId)) is { } level)
            CustomerLootUtils.TryAddInstantLoot(target, m_Context, level.instantCoins, level.instantHearts);
        if (projectile.hasSetHappinessPercent)
            CheerUp(projectile, target);
        // Asked again because CanReceive lets a boost with both effects through to a guest who is
        // already leaving. Such a guest gets the happiness but is not checked out a second time.
        if (projectile.hasSetAutoLeaveTime && !CustomerUtils.IsInLeavingState(target))
            FlyAway(target);
    }

    private void CheerUp(GameEntity projectile, GameEntity target)
    {
        if (CustomerUtils.GetHappinessEntity(target, m_Context) is not { } meter)
            return;
        // The target may be a part of a guest that carries no CustomerState itself; then its owner
        // is the one to cheer.
        var customer = target.hasCustomerState || !target.hasOwnerEntity
            ? target
            : EntityHappinessUtils.GetOwner(target, m_Context);
        if (customer is { hasCustomerState: true })
            customer.ReplaceCustomerAnimationOverride(CustomerAnimationOverrideType.Cheer, default);
        // The cast drops any fraction, so 12.5 would add 12. The gain is booked before the checks
        // below, which only decide whether effects are shown.
        EntityHappinessUtils.Add(
            meter, (int)projectile.setHappinessPercent.value, m_Context, playAnim: meter.happiness.isVisible);

        // Without a meter location the target itself becomes the anchor, and the offset changes
        // from (0, 0, -1) to (0, 1, -1).
        var place = GameNodeUtils.FindInParents(meter, m_Context, CustomerUtils.IsCustomerHappinessMeterLocation);
        var anchor = GameEntityLink.GetLinkedGameObject(place ?? target);
        if (anchor == null || !anchor.IsActiveInTree)
            return;
        // Above the meter, or above the guest's head.
        var offset = new Vector3(0, place is null ? 1 : 0, -1);
        // The meter is passed on only if its location was found, so its display waits only for an
        // effect that plays there.
        if (projectile is { hasFlingArrivalFlashAnim: true, flingArrivalFlashAnim.effectPath: { IsValid: true } effect })
            PlayArrival(effect, anchor, offset, meter: place is null ? null : meter);
        if (projectile.hasFlingArrivalParticleEffect)
            PlaceParticles(projectile.flingArrivalParticleEffect.effectPath, place ?? target, anchor, offset);
    }

    /// <param name="meter">Meter to update when the effect has ended.</param>
    private void PlayArrival(AssetPath path, SceneObject anchor, Vector3 offset, GameEntity? meter)
    {
        // With no effect the method leaves before the delay flag is set; otherwise nothing would
        // ever clear it and the meter's view would stay held back.
        var effect = FlashAnimPooler.Instance.WillPutWhenEnded(path, anchor);
        if (effect == null)
            return;
        effect.Transform.LocalPosition = offset;
        if (meter is null)
            return;
        var meterId = meter.id.value;
        meter.isDelayViewUpdate = true;
        CallAtEnd(effect, () => m_Context.GetEntityWithId(meterId)?.isDelayViewUpdate = false);
    }

    private static void PlaceParticles(AssetPath path, GameEntity place, SceneObject anchor, Vector3 offset)
    {
        var particles = ParticleUtils.TryPlacePooledParticleAt(path, place, Vector3.Zero);
        if (particles == null)
            return;
        // This is a local position, and the particles are attached without keeping their world
        // position, so the offset ends up relative to the anchor.
        particles.Transform.LocalPosition = offset;
        SceneNodeView.AddChild(anchor, particles.SceneObject, worldPositionStays: false);
    }

    /// <summary>
    /// The guest is satisfied and checked out at once, while the timers that end the stay are set
    /// to zero only when the effect has ended. Without an effect the skeletons are hidden straight
    /// away and the timers are left alone.
    /// </summary>
    private void FlyAway(GameEntity customer)
    {
        CustomerUtils.Satisfy(customer, m_Context);
        CustomerUtils.Checkout(customer, m_Context);
        var path = VenueClientConfigManager.Instance.GetJetpackEffectAssetPath();
        var effect = FlashAnimPooler.Instance.WillPutWhenEnded(path, GameEntityLink.GetLinkedGameObject(customer));
        if (effect == null)
        {
            CustomerUtils.SetSkeletonActive(customer, m_Context, active: false);
            return;
        }
        // Members without a loaded animation are left out, which Lift and the average below rely
        // on.
        var members = GameNodeUtils.FindAlloc(customer, m_Context, CustomerUtils.HasSkeletalAnim)
            .Where(static member => member.skeleton.animation != null).ToArray();
        // Average throws on an empty sequence, hence the check. It centres the effect over the
        // party: members at X 1, 2 and 6 put it at X 3, with Y and Z unchanged.
        if (members.Length > 0)
            effect.Transform.Position = effect.Transform.Position with
            {
                X = members.Average(static member => member.skeleton.animation!.Transform.Position.X),
            };
        Array.ForEach(members, Lift);
        var customerId = customer.id.value;
        CallAtEnd(effect, () =>
        {
            if (m_Context.GetEntityWithId(customerId) is not { } gone)
                return;
            gone.ReplaceCountdown(0);
            gone.ReplaceTimeRemaining(0);
        });
    }

    /// <summary>Lets a guest rise with the balloons. The figure is used again for others.</summary>
    private static void Lift(GameEntity member)
    {
        var figure = member.skeleton.animation!;
        var (place, start) = (figure.Transform, figure.Transform.LocalPosition);
        // The ease starts slowly: after half of the 1.33 seconds the figure has risen a quarter of
        // the way, 1.425 of 5.7 units.
        place.TweenLocalPosition(start + new Vector3(0, FlightHeight, 0), SecondsOfFlight)
            .WithEase(Ease.InQuadratic)
            .OnEnd(() =>
            {
                // The position is restored in any case, since the next user of the figure would
                // otherwise start up in the air. It is hidden only while this member still holds
                // it, because by now it may belong to another guest.
                place.LocalPosition = start;
                if (member is { isEnabled: true, hasSkeleton: true } && member.skeleton.animation == figure)
                    figure.SceneObject.IsActive = false;
            });
    }
}
