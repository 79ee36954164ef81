/*
 * Places particles, flash animations and sounds around a party, and keeps track of where its
 * notifications go. The places are tagged entities below a station.
 * UpdateCustomerNotificationLocations stores the ids of three of them on the party, and the
 * matching getters turn these ids back into entities. The leaving effects instead look for the
 * customer location below the station that the party has at that moment.
 * ReplaceCountdownBySkeletonAnim also changes the party's state, timed by an animation.
 */
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Effects and sounds around a party.</summary>
public static partial class CustomerUtils
{
    /// <summary>
    /// Start of the event path. GetFarewell supplies the rest, as in customer_leave_happy_coins.
    /// </summary>
    private const string LeaveSounds = "event:/sfx/general_gameplay/customer_leave_";
    private const float SecondsWithoutSkeleton = 0.5f;

    /// <summary>
    /// Both the asset to play and the name by which EndLeaveAngryEffect finds the running effect,
    /// so the two uses must stay equal.
    /// </summary>
    private const string LeavesAngry = "customer_leaves_angry";

    private static readonly Vector3 s_InFrontOfCustomer = new(0, 0, -0.5f);

    public static bool IsNotificationsLocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.CustomerStationNotifications);

    public static bool IsChainBonusLocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.ChainBonusLocation);

    public static bool IsFlyToUILocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.FlyToUILocation);

    public static bool IsCustomerLocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.CustomerLocation);

    /// <summary>
    /// A party without stored locations is looked up with -1, the same id that
    /// UpdateCustomerNotificationLocations stores for a location it has never found.
    /// </summary>
    public static GameEntity? GetNotificationsLocation(GameEntity customer, GameContext context) =>
        context.GetEntityWithId(LocationsOf(customer)?.notificationsLocationId ?? -1);

    public static GameEntity? GetChainBonusLocation(GameEntity customer, GameContext context) =>
        context.GetEntityWithId(LocationsOf(customer)?.chainBonusLocationId ?? -1);

    public static GameEntity? GetFlyToUILocation(GameEntity customer, GameContext context) =>
        context.GetEntityWithId(LocationsOf(customer)?.flyToUILocationId ?? -1);

    /// <summary>
    /// Updates the locations of notifications. Locations missing on the station keep their previous value.
    /// </summary>
    public static void UpdateCustomerNotificationLocations(GameEntity customer, GameEntity station, GameContext context)
    {
        var old = LocationsOf(customer);
        customer.ReplaceCustomerNotificationLocations(
            IdOf(IsNotificationsLocation, old?.notificationsLocationId),
            IdOf(IsChainBonusLocation, old?.chainBonusLocationId),
            IdOf(IsFlyToUILocation, old?.flyToUILocationId));

        // The station's own location wins, then the previous id, then -1. With a previous id of 7,
        // a station whose location has id 12 gives 12 and a station without one gives 7.
        int IdOf(Func<GameEntity, bool> isLocation, int? otherwise) =>
            GameNodeUtils.FindFirst(station, context, isLocation)?.id.value ?? otherwise ?? -1;
    }

    public static void PlaceParticle(GameEntity customer, AssetPath particlePath) =>
        ParticleUtils.TryPlacePooledParticleAt(particlePath, customer, s_InFrontOfCustomer);

    /// <summary>
    /// Plays the burst for each member, since they sit apart at a table. It is dark for guests who have run out of
    /// patience.
    /// </summary>
    public static void PlaceParticleBurstEnterExit(GameEntity customer)
    {
        // Only a party that has happiness, at 0 or below, gets the dark burst. One without the
        // component gets the ordinary burst.
        var burst = customer is { hasHappiness: true, happiness.currentPercent: <= 0 }
            ? AssetInBundle.kParticleBurstLostPath
            : AssetInBundle.kParticleBurstEnterExitPath;
        foreach (var member in GameNodeUtils.FindAlloc(customer, Contexts.sharedInstance.game, HasMemberTransform))
            PlaceParticle(member, burst);
    }

    public static void TryPlacePooledSkeletonAt(GameEntity customer) => SkeletonUtils.TryPlacePooledSkeletonAt(
        AssetInBundle.kParticleBurstTeleportPath, GameEntityLink.GetLinkedTransform(customer), s_InFrontOfCustomer);

    public static void SetSkeletonActive(GameEntity entity, GameContext context, bool active)
    {
        foreach (var member in GameNodeUtils.FindAlloc(entity, context, HasSkeletalAnim))
        {
            if (member.skeleton.animation != null)
                member.skeleton.animation.SceneObject.IsActive = active;
        }
    }

    /// <summary>Sets the state's duration to the members' shortest animation of the same name.</summary>
    public static void ReplaceCountdownBySkeletonAnim(GameEntity customer, GameContext context, CustomerState state)
    {
        // Members with animations of 1.2 and 0.8 seconds give 0.8. The default is needed for a
        // party without skeletons, because Min throws on an empty sequence of floats.
        var seconds = GameNodeUtils.FindAlloc(customer, context, HasSkeletalAnim)
            .Select(member => SkeletonUtils.GetAnimationDuration(member.skeleton.animation, state.ToString()))
            .DefaultIfEmpty(SecondsWithoutSkeleton)
            .Min();
        if (customer.hasTimeRemaining)
            customer.RemoveTimeRemaining();
        // The countdown is set before the state, so code that reacts to the new state already
        // finds its duration.
        customer.ReplaceCountdown(seconds);
        customer.ReplaceCustomerState(state);
    }

    /// <summary>Plays an effect at the party's table or place in the line.</summary>
    public static bool TryPlayCustomerFlashAnim(GameEntity customer, GameContext context, string flashAssetName) =>
        TryPlayFlashAnimAt(
            GameNodeUtils.FindFirst(GetStation(customer, context), context, IsCustomerLocation), flashAssetName);

    /// <summary>Plays an effect, which returns to its pool at the end.</summary>
    public static bool TryPlayFlashAnimAt(GameEntity? location, string flashAssetName)
    {
        // False lets a caller drop what belongs to the effect, as PlayCustomerLeaveAngryEffectAnim
        // does with its sound. True means that there was a location to play at.
        if (location is null)
            return false;
        FlashAnimPooler.Instance.WillPutWhenEnded(
            AssetInBundle.InGame(flashAssetName), GameEntityLink.GetLinkedGameObject(location));
        return true;
    }

    /// <summary>Shows a short praise at a party's place, once what the last guests paid there has been read.</summary>
    internal static void TryPlayNotice(GameEntity customer, GameContext context, string flashAssetName, string label)
    {
        var place = GameEntityLink.GetLinkedGameObject(GetNotificationsLocation(customer, context));
        if (place == null)
            return;
        // A place with this component decides when the praise starts; elsewhere it is played
        // without that wait.
        var praise = place.GetComponent<PraisePlace>();
        if (praise != null)
            praise.PlayWhenFree(flashAssetName, label);
        else
            PraisePlace.Play(place, flashAssetName, label);
    }

    /// <summary>
    /// Plays the effect of a happy guest, who looks content then. Guests sent home at closing time pay too, but without
    /// the effect.
    /// </summary>
    public static void PlayCustomerLootEffectAnim(GameEntity customer, GameContext context)
    {
        if (!customer.isCheckedOut)
            return;
        // The effect is chosen before CalmDown, so nothing that call does to the party's mood can
        // change the choice.
        TryPlayCustomerFlashAnim(
            customer, context, IsDelighted(customer, context) ? "customer_leaves_delighted" : "customer_leaves_happy");
        EntityHappinessUtils.CalmDown(customer, context);
    }

    public static void PlayCustomerLeaveAngryEffectAnim(GameEntity customer, GameContext context)
    {
        if (TryPlayCustomerFlashAnim(customer, context, LeavesAngry))
            PlayCustomerCheckoutAudio(customer, context, playVO: true);
    }

    /// <summary>Ends the effect of an angry party at its former table, where it would seem to belong to the next one.</summary>
    public static void EndLeaveAngryEffect(GameEntity station, GameContext context)
    {
        var place = GameEntityLink.GetLinkedGameObject(GameNodeUtils.FindFirst(station, context, IsCustomerLocation));
        if (place == null)
            return;
        foreach (var effect in place.FindAllBelow<FlashAnimController>())
        {
            // Other flash animations may run below the same place, so the name decides which ones
            // go back to the pool.
            if (effect.SceneObject.Name.StartsWith(LeavesAngry, StringComparison.Ordinal))
                FlashAnimPooler.Instance.PutControllerInPool(effect);
        }
    }

    public static void PlayCustomerCheckoutAudio(GameEntity customer, GameContext context, bool playVO)
    {
        var isServed = IsFinishingLastRequest(customer);
        // A party that is not finishing its last request counts as 0, which GetFarewell turns into
        // "unserved". For others the percentage is divided by 100, because the limits there are
        // fractions.
        var happiness = isServed ? EntityHappinessUtils.GetHappinessPercentForCustomer(customer, context, 0) / 100 : 0;
        AudioManager.Instance.PlaySound(
            LeaveSounds + GetFarewell(happiness), obj: GameEntityLink.GetLinkedGameObject(customer));
        if (playVO)
            CharacterAudio.PlayGameplayVO(
                customer, isServed ? CharacterAudio.State.HappinessReaction : CharacterAudio.State.Angry);
    }

    private static string GetFarewell(float happiness)
    {
        var conditions = WinConditionUtils.GetWinConditionsForLevel(LevelSelectionController.Instance.SelectedLevel);
        // Only the first win condition counts. A level without conditions gives null here and ends
        // in the last case, "coins".
        var goal = conditions.FirstOrDefault()?.type switch
        {
            Level.WinConditionType.Hearts or Level.WinConditionType.None => "hearts",
            Level.WinConditionType.Customers => "customers",
            _ => "coins",
        };
        // The cases are tested from the top and include their upper limit: with the goal "hearts",
        // 0.3 gives neutral_hearts, 0.5 gives happy_hearts and 0.9 gives max_happiness_hearts.
        return happiness switch
        {
            <= 0 => "unserved",
            <= 0.3f => $"neutral_{goal}",
            <= 0.8f => $"happy_{goal}",
            _ => $"max_happiness_{goal}",
        };
    }

    private static CustomerNotificationLocationsComponent? LocationsOf(GameEntity customer) =>
        customer.hasCustomerNotificationLocations ? customer.customerNotificationLocations : null;
}
