/*
 * Sends one projectile from a party member to one dispenser and completes the refill on arrival.
 * The constructor looks up the member's transform, FlingToDispenser starts the flight, and the
 * Fling component gets OnArrivalFinishRefill as its callback. Until then the notice has no
 * location; on arrival it is either placed over the dispenser or destroyed. Each instance serves a
 * single dispenser, so several targets need several instances.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Throws a refill from a guest to a dispenser, which is full when it lands.</summary>
public sealed class RefillFlinger
{
    private const float Speed = 4.3875f;
    private const string Sound = "event:/sfx/general_gameplay/customer_timed_dispenser_refill";

    private static readonly Vector3 s_NotificationOffset = new(0, -0.05f, -5);
    /// <summary>
    /// Goes through the member's LocalToWorld matrix, so it follows the member's rotation and
    /// scale, whereas the notification offset is added to a world position.
    /// </summary>
    private static readonly Vector3 s_RefillerLocalOffset = new(0, 0.3125f, -1);

    private readonly TimedDispenserRefiller m_Refiller;
    /// <summary>
    /// Null if the lookup failed, in which case FlingToDispenser cleans up and throws nothing.
    /// </summary>
    private readonly Transform? m_Member;
    private readonly GameEntity m_Projectile;
    private readonly GameEntity m_Notice;
    private readonly GameEntity m_Dispenser;

    public RefillFlinger(
        TimedDispenserRefiller refiller, GameEntity party, GameEntity projectile, GameEntity notice,
        GameEntity dispenser)
    {
        (m_Refiller, m_Projectile, m_Notice, m_Dispenser) = (refiller, projectile, notice, dispenser);
        m_Member = GetMemberTransform(party.customerParty);
    }

    /// <summary>
    /// Abilities of other types are ignored, so a caller need not check the type first.
    /// </summary>
    public static void PoolRefillProjectile(CharacterAbility ability)
    {
        if (ability is not RefillTimedDispensersAbility)
            return;
        EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kRefillTimedDispenserSourcePath, 1);
        EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kRefillTimedDispenserProjectilePath, 1);
        EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kRefillTimedDispenserNotificationPath, 1);
    }

    /// <summary>
    /// Takes the first ability set that contains the refill ability. An empty list, a missing
    /// ability and a missing transform are each logged and lead to null.
    /// </summary>
    public static Transform? GetMemberTransform(CustomerPartyComponent party)
    {
        if (party.memberAbilitySets.Count == 0)
        {
            DebugUtils.LogError("One party member ability set should be cached for each party member.");
            return null;
        }
        var refiller = party.memberAbilitySets.Find(
            set => Character.ContainsAbility(set.abilities, typeof(RefillTimedDispensersAbility)));
        if (refiller is null)
            DebugUtils.LogError("One party member should have a Refill Timed Dispenser Ability.");
        else if (refiller.memberTransform == null)
            DebugUtils.LogError($"The refiller's Member Transform should be defined for {party}.");
        return refiller?.memberTransform;
    }

    /// <summary>Ends the words over a dispenser that has just been emptied.</summary>
    internal static void EndNotice(SceneObject dispenser, GameContext context)
    {
        var path = AssetInBundle.kRefillTimedDispenserNotificationPath;
        foreach (var notice in context.GetGroup(GameMatcher.InGameNotification).GetEntities())
        {
            // Both the path and the parent must match, so other kinds of notification and the
            // words over other dispensers stay.
            if (notice.inGameNotification.prefabPath == path && notice.hasSpawnLocation
                && notice.spawnLocation.parentTransform == dispenser.Transform)
                EntityAssetPoolerUtils.Remove(notice);
        }
    }

    /// <param name="shouldSpawnSingleSource">True for the first of several projectiles, which plays the sound and start
    /// effect for all.</param>
    public void FlingToDispenser(bool shouldSpawnSingleSource)
    {
        var target = GameEntityLink.GetLinkedTransform(m_Dispenser);
        var path = AssetInBundle.kRefillTimedDispenserProjectilePath;
        // The view is requested only if both ends of the flight exist, which is why the code after
        // the null check can use m_Member and target without testing them again.
        var view = m_Member == null || target == null ? null : EntityAssetPoolerUtils.View(m_Projectile, path);
        if (view == null)
        {
            // A missing member has already been logged by GetMemberTransform, so it is not
            // reported twice.
            if (m_Member != null)
                DebugUtils.LogError($"Projectile Path not found: {path}");
            // No flight has begun, so the arrival callback will not come to deal with these two
            // entities.
            m_Projectile.Destroy();
            m_Notice.Destroy();
            return;
        }
        var start = Vector3.Transform(s_RefillerLocalOffset, m_Member!.LocalToWorld);
        view.Transform.Position = start;
        // Set before the sprite is checked, so a projectile without a sprite still has its flight
        // and callback. It merely misses the sorting layer, start effect and sound.
        m_Projectile.ReplaceFling(
            start.AsVector2(), target!.Position.AsVector2(), 0, Speed, 0, OnArrivalFinishRefill);
        var picture = m_Projectile.hasSprite ? m_Projectile.sprite.renderer : null;
        if (picture == null)
        {
            DebugUtils.LogError($"Expected sprite on projectile. Projectile Path: {path}");
            return;
        }
        picture.SortingLayer = RenderSortingLayers.Instance.WorldUIOverlay;
        if (!shouldSpawnSingleSource)
            return;
        ParticleUtils.TryPlacePooledParticleAt(
            AssetInBundle.kRefillTimedDispenserSourcePath, m_Projectile, Vector3.Zero);
        AudioManager.Instance.PlaySound(Sound, obj: view);
    }

    public void OnArrivalFinishRefill()
    {
        EntityAssetPoolerUtils.Remove(m_Projectile);
        m_Refiller.FinishRefill(m_Dispenser);
        // Old words are ended before NotifyMaxSupplies adds the new ones.
        ADrainDispensersFlingSystem.EndNotice(m_Dispenser);
        // Looked up afresh, because the dispenser may have lost its transform during the flight.
        // The refill is finished either way, but the notice then has no place to appear.
        var place = GameEntityLink.GetLinkedTransform(m_Dispenser);
        if (place != null)
            NotifyMaxSupplies(place);
        else
            m_Notice.Destroy();
    }

    /// <summary>Says that the guest has filled the dispenser. A number would look like points.</summary>
    public void NotifyMaxSupplies(Transform dispenserTransform)
    {
        // The dispenser is passed as parent because EndNotice later finds the notice by that
        // transform. The location is added first, so it is already there when the notification
        // component arrives.
        m_Notice.AddSpawnLocation(new Position(dispenserTransform.Position + s_NotificationOffset), dispenserTransform);
        m_Notice.AddInGameNotification(
            StringManager.Instance.GetString("Shift:Refilled"), AssetInBundle.kRefillTimedDispenserNotificationPath, default);
    }
}
