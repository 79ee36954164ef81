/*
 * Answers a refused tap with a short-lived marker entity and a sound. Execute finds the place for
 * the marker, lets the notification type choose between the locked and the denied version, and
 * then removes the request from the station. Both versions get their entity from CreateMark, which
 * also sets the lifetime, and differ in how they are attached and animated.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows a marker above a station and plays a sound when a tap cannot be carried out.</summary>
public sealed class StationStatusNotificationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    internal const string LockedAsset = "StationLockedIndicator";
    internal const string DeniedAsset = "ActionDeniedIndicator";
    internal const string DeniedLabel = "action_denied";
    internal const float Seconds = 1;

    /// <summary>
    /// Z coordinate of both markers, relative to the location for the locked one and in world space
    /// for the denied one.
    /// </summary>
    private const float Depth = -10;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.NotifyStationStatus.Added());

    protected override bool Filter(GameEntity entity) => entity.hasNotifyStationStatus;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // Falls back to the station itself when no checks location is found.
            var location =
                GameNodeUtils.FindFirst(entity, contexts.game, DestinationUtils.IsChecksUILocation) ?? entity;
            switch (entity.notifyStationStatus.notificationType)
            {
                case StationStatusNotification.StationLocked:
                    ShowLocked(location);
                    break;
                case StationStatusNotification.ActionDenied:
                    ShowDenied(location);
                    break;
            }
            // Runs for None as well, so the next request on this station counts as an addition and
            // triggers the system again.
            entity.RemoveNotifyStationStatus();
        }
    }

    private void ShowLocked(GameEntity location)
    {
        var mark = CreateMark(LockedAsset, "event:/sfx/general_gameplay/tap_effect_negative");
        // The next tap can end this marker before its second is over.
        mark.isDestroyOnNextTap = true;
        var node = GameEntityLink.GetLinkedTransform(mark);
        if (node == null)
            return;
        EntityGameObjectUtils.AddChildAtInverseScale(location, mark, node, contexts.game);
        // Set after attaching, because the position is relative to the new parent.
        node.LocalPosition = new Vector3(0, 0, Depth);
    }

    /// <summary>Shows the marker without a parent, since the station's object may disappear first.</summary>
    private void ShowDenied(GameEntity location)
    {
        var mark = CreateMark(DeniedAsset, "event:/sfx/general_ui/tap_generic_negative_2");
        var node = GameEntityLink.GetLinkedTransform(mark);
        if (node == null)
            return;
        node.Position = new Vector3(GameTransformUtils.GetWorldPosition2d(location), Depth);
        var frames = node.SceneObject.FindBelow<FlashAnimController>();
        if (frames != null)
            frames.Play(DeniedLabel, playLooped: false);
    }

    private GameEntity CreateMark(string asset, string sound)
    {
        var mark = contexts.game.CreateEntity();
        EntityAssetPoolerUtils.View(mark, AssetInBundle.InGame(asset));
        // Set here, before the callers look for a transform, so a mark without one is still
        // destroyed after a second.
        mark.AddDelayedDestroy(Seconds);
        AudioManager.Instance.PlaySound(sound);
        return mark;
    }
}
