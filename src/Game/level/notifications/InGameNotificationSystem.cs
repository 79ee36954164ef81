/*
 * Turns notification entities into banners on screen. An entity gets here when its notification is
 * added or its countdown ends, and the filter holds it back while it is still counting down.
 * Execute then gives it a view, fills in text and picture, sets the animation speed, derives the
 * lifetime from that speed and finally places the banner. Banners with a usable spawn location go
 * there, and the others share the slots below the first notification parent.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows a banner for the duration of its animation. A banner with a countdown appears after it.</summary>
public sealed class InGameNotificationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const float SecondsWithoutAnimation = 1, SpeedAtTakenTables = 1.35f;

    private readonly Group<GameEntity> m_Parents = contexts.game.GetGroup(GameMatcher.InGameNotificationParent);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CountdownEnded.Added(), GameMatcher.InGameNotification.Added());

    /// <summary>
    /// An entity with an empty message and no valid prefab or sprite path is passed over and gets
    /// no view.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasInGameNotification: true, hasCountdown: false, inGameNotification: var banner }
        && (banner.message != "" || banner.prefabPath.IsValid || banner.spritePath.IsValid);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var banner = EntityAssetPoolerUtils.View(entity, entity.inGameNotification.prefabPath);
            if (banner == null)
            {
                // Otherwise it would count as visible for the rest of the level.
                EntityAssetPoolerUtils.Remove(entity);
                continue;
            }
            Write(banner, entity.inGameNotification);
            // Has to run before GetSeconds, which divides by the speed set here: a state of 2.7
            // seconds at speed 1.35 is over after 2 seconds.
            SetPace(banner);
            entity.ReplaceDelayedDestroy(GetSeconds(banner));
            Place(entity, banner);
            if (banner.FindBelow<ItemQuantitySprite>() is var item && item != null)
                item.MakeRoom();
        }
    }

    private static void Write(SceneObject banner, InGameNotificationComponent notification)
    {
        var message = notification.message;
        var item = banner.FindBelow<ItemQuantitySprite>();
        var (label, worldLabel) = (banner.FindBelow<Label>(), banner.FindBelow<WorldLabel>());
        if (item != null)
            item.Populate(message, notification.spritePath);
        if (label != null)
            label.Text = message;
        else if (worldLabel != null)
            worldLabel.Text = message;
        if (item != null && worldLabel != null)
            item.PlaceCaption(worldLabel);
    }

    private static float GetSeconds(SceneObject banner)
    {
        var animator = banner.FindBelow<Animator>();
        return animator != null && animator.CurrentState() is { } state
            ? state.Length / animator.Speed
            : SecondsWithoutAnimation;
    }

    /// <summary>
    /// Lets amounts leave sooner where guests seat themselves: the next ones sit there at once, and would be covered.
    /// </summary>
    private void SetPace(SceneObject banner)
    {
        // Only banners with both an item sprite and an animator are touched. Speed 1 is written
        // too, so an animator that last ran at 1.35 does not keep that pace.
        if (banner.FindBelow<ItemQuantitySprite>() != null && banner.FindBelow<Animator>() is var animator && animator != null)
            animator.Speed = CustomerStationUtils.DoGuestsSeatThemselves(contexts.game) ? SpeedAtTakenTables : 1;
    }

    private void Place(GameEntity entity, SceneObject banner)
    {
        if (entity.hasSpawnLocation && entity.spawnLocation.parentTransform != null)
        {
            banner.Transform.Position = entity.spawnLocation.worldPosition.Position3d;
            var parent = entity.spawnLocation.parentTransform.SceneObject;
            banner.SetParent(parent);
            if (parent.GetComponent<LootNotesPlace>() != null)
                banner.Transform.LocalScale = Vector3.One;
            return;
        }
        var slot = FindFreeSlot();
        // The banner then stays where it is, but still ends on time because its lifetime was set
        // before.
        if (slot == null)
            return;
        banner.SetParent(slot, keepWorld: false);
        banner.Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// A slot is free while it has no children, so a banner placed earlier in the same batch
    /// already blocks its slot.
    /// </summary>
    private SceneObject? FindFreeSlot() => m_Parents.First is { } parent
        ? GameNodeUtils.GetChildren(parent, contexts.game)
            .Select(GameEntityLink.GetLinkedGameObject)
            .FirstOrDefault(slot => slot != null && slot.Children.Count == 0)
        : null;
}
