/*
 * Turns boost effects and guests' abilities into flying entities. The throwing methods put the
 * effect on a new entity as a component and pass it to TryLaunch, which gives it a view and calls
 * FlingObject. That method makes it a child of the target, works out start and end in one
 * coordinate space, and adds the fling that FlingSystem moves. All entities live in the shared
 * game context.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Throws objects at guests and stations. Their effect is applied by the systems that wait for the landing.
/// </summary>
public static class FlingUtils
{
    /// <summary>
    /// Distance per second of delta time in one FlingSystem, measured in the space of the flight: 5
    /// units take 0.2 seconds.
    /// </summary>
    private const float BoostSpeed = 25;
    private const float HappinessAngle = 45;
    private const float JetpackAngle = 10;
    /// <summary>
    /// Stands in the connector for a projectile that records no source entity.
    /// </summary>
    private const int NoSource = -1;
    private const string Sounds = "event:/sfx/general_gameplay/microboost_";

    private static readonly AssetPath s_HappinessProjectile = new("bundle_boosts", "happiness_microboost_projectile");
    private static readonly AssetPath s_HappinessEffect = new("bundle_boosts", "happiness_microboost_effect");
    /// <summary>
    /// Requires a view because FlingObject needs the scene object of its target to find the end of
    /// the flight.
    /// </summary>
    private static readonly Func<GameEntity, bool> s_HasViewableHappinessFill =
        static entity => entity.hasHappinessFill && GameEntityLink.HasViewObject(entity);

    private static GameContext Context => Contexts.sharedInstance.game;

    public static bool HasFling(GameEntity entity) => entity.hasFling;

    /// <summary>Returns whether the guest can be cheered up and nothing that does so is already on its way.</summary>
    public static bool InteractableAndUnhappy(GameEntity customer) =>
        CustomerUtils.IsInteractable(customer)
        && EntityHappinessUtils.IsUnhappy(customer, Context)
        && !GameNodeUtils.FoundAny(customer, Context, HasFling);

    public static bool AnyUnhappyAndInteractable(GameEntity[] customers) =>
        Array.Exists(customers, InteractableAndUnhappy);

    /// <param name="source">Button of the boost.</param>
    public static void FlingBoost(
        GameEntity source, GameEntity target, IEnumerable<BoostEffect> venueEffects, int venueId)
    {
        foreach (var effect in venueEffects)
            FlingBoostEffect(source, target, effect, venueId);
        // Runs once for the button, however many effects were thrown and even if there were none.
        StationUtils.ProcessStationTimer(source, Context);
    }

    /// <summary>Throws an effect. Only happiness and early leaving are supported.</summary>
    public static void FlingBoostEffect(GameEntity source, GameEntity target, BoostEffect effect, int venueId)
    {
        // Entities are created inside the cases, so an unsupported type leaves none behind.
        switch (effect.type)
        {
            case BoostEffect.Type.SetAutoLeaveTime:
                var jetpack = Context.CreateEntity();
                // The configured value counts thousandths: 3000 becomes 3.
                jetpack.AddSetAutoLeaveTime(effect.GetValue(venueId) * 0.001f);
                var path = VenueClientConfigManager.Instance.GetJetpackProjectileAssetPath(venueId);
                FlingBoostObject(jetpack, source, target, path, JetpackAngle, $"{Sounds}jetpack_use");
                break;
            case BoostEffect.Type.SetHappinessPercent:
                var hearts = Context.CreateEntity();
                hearts.AddSetHappinessPercent(effect.GetValue(venueId));
                hearts.AddFlingArrivalFlashAnim(s_HappinessEffect);
                // When a meter is found, it replaces the guest as target from here on: the hearts
                // become its child and the connector holds its id.
                FlingBoostObject(
                    hearts, source, TryFindHappinessFillInCousins(target), s_HappinessProjectile, HappinessAngle,
                    $"{Sounds}happiness_use");
                break;
        }
    }

    /// <summary>Returns the happiness meter at the target's table, or the target itself.</summary>
    public static GameEntity TryFindHappinessFillInCousins(GameEntity target) =>
        GameNodeUtils.FindFirstCousin(target, Context, s_HasViewableHappinessFill) is { } meter
        && CustomerStationUtils.GetStation(target, Context) is { } station
        && CustomerStationUtils.GetStation(meter, Context) == station
            ? meter
            : target;

    /// <summary>Throws an object. It lands beside its target, which may move meanwhile.</summary>
    public static void FlingObject(
        GameEntity projectile, GameEntity target, int sourceId, Vector3 sourceWorldPosition,
        SceneObject projectileObject, float startingAngle, float flightSpeed)
    {
        // Makes the projectile a child of the target first. The scene object may get another
        // parent below, but the entity keeps this one.
        EntityGameObjectUtils.AddChildAtInverseScale(target, projectile, projectileObject.Transform, Context);
        var targetObject = GameEntityLink.GetLinkedGameObject(target);
        var space = SceneNodeView.FindParentActiveInHierarchy(targetObject);
        // The target's own origin, which is the right end as long as the projectile stays directly
        // below it.
        var end = Vector2.Zero;
        // With a separate active parent, the flight uses that parent's coordinates, so the
        // target's position has to be converted into them. The end is computed once and does not
        // follow the target within that space.
        if (space != null && space != targetObject)
        {
            SceneNodeView.AddChild(space, projectileObject, worldPositionStays: true);
            end = space.Transform.FromWorld(targetObject!.Transform.Position).AsVector2();
        }
        var start = space == null
            ? sourceWorldPosition.AsVector2()
            : space.Transform.FromWorld(sourceWorldPosition).AsVector2();
        // Puts the object at its start at once, so it does not show elsewhere until FlingSystem
        // moves it for the first time.
        projectileObject.Transform.LocalPosition = new Vector3(start, 0);
        // The flight begins at distance 0 and without a callback, so on arrival FlingSystem only
        // removes the fling.
        projectile.ReplaceFling(start, end, 0, flightSpeed, startingAngle, null);
        projectile.ReplaceConnector(sourceId, target.id.value);
        foreach (var picture in projectileObject.FindAllBelow<SpriteRenderer>())
            picture.SortingLayer = RenderSortingLayers.Instance.WorldUIOverlay;
    }

    /// <summary>Throws happiness from a guest whose ability cheers up others.</summary>
    public static void FlingHappinessAreaProjectile(
        GameEntity source, GameEntity target, float happinessPercent, AssetPath projectileAsset, float flightSpeed)
    {
        // Checked before the entity is created, so a guest without a transform leaves nothing
        // behind.
        var place = GameEntityLink.GetLinkedTransform(source);
        if (place == null)
            return;
        var hearts = Context.CreateEntity();
        hearts.AddSetHappinessPercent(happinessPercent);
        hearts.AddFlingArrivalParticleEffect(AssetInBundle.kIncreaseHappinessArea);
        // The result can be ignored, because a failed launch has already destroyed the hearts and
        // there is no sound to play.
        TryLaunch(hearts, target, NoSource, place.Position, projectileAsset, HappinessAngle, flightSpeed);
    }

    private static void FlingBoostObject(
        GameEntity projectile, GameEntity source, GameEntity target, AssetPath asset, float angle, string sound)
    {
        var place = GameEntityLink.GetLinkedTransform(source);
        // A button without a transform does not cancel the boost; the projectile then starts at
        // the world origin.
        var start = place == null ? Vector3.Zero : place.Position;
        if (TryLaunch(projectile, target, source.id.value, start, asset, angle, BoostSpeed))
            AudioManager.Instance.PlaySound(sound);
    }

    /// <summary>Launches the projectile. Until it lands, the target does not lose patience.</summary>
    /// <returns>False when the projectile has no view; its entity is then destroyed.</returns>
    private static bool TryLaunch(
        GameEntity projectile, GameEntity target, int sourceId, Vector3 start, AssetPath asset, float angle,
        float speed)
    {
        var view = EntityAssetPoolerUtils.View(projectile, asset);
        if (view == null)
        {
            DebugUtils.LogError($"Asset not found. path={asset}");
            // The caller has already put the effect on this entity, so it must not stay in the
            // context without a flight.
            projectile.Destroy();
            return false;
        }
        // Set only once there is a view, so a failed launch leaves the target's decay unchanged.
        target.ReplaceHappinessDecayMultiplier(0);
        FlingObject(projectile, target, sourceId, start, view, angle, speed);
        return true;
    }
}
