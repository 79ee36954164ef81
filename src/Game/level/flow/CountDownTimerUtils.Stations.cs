/*
 * Creates the clock entity for a station and chooses its parent, name and position. Tagged nodes
 * found from the station take precedence over the shared timer location and the station's own
 * position. Callers get null when no parent or station view exists, and an entity without a view
 * when the clock's asset is missing.
 */
namespace Marrowick.Game;

/// <summary>The clocks over stations.</summary>
public static partial class CountDownTimerUtils
{
    public static string? GetStationTimerName(GameEntity station) =>
        GameEntityLink.HasViewObject(station) ? $"{station.view.gameObject!.Name}_station_timer" : null;

    public static GameEntity? CreateStationTimer(GameEntity station, GameContext context, string bundleName, string assetName)
    {
        var ownParent = Tagged(GameEntityTag.CustomStationTimerParent);
        var parent = ownParent ?? context.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.StationTimersLocation)).First;
        if (parent is null)
            DebugUtils.LogError("Failed to get station timer parent!");
        // Both checks precede the creation, so a failure leaves no unfinished entity behind.
        if (parent is null || GetStationTimerName(station) is not { } name)
            return null;
        var timer = context.CreateEntity();
        var view = EntityAssetPoolerUtils.View(timer, assetName, bundleName);
        EntityGameObjectUtils.AddChild(parent, timer, context);
        timer.AddLocationEntity(station.id.value);
        timer.ReplaceGameEntityTags([GameEntityTag.StationTimerViewEntity]);
        if (view == null)
            return timer;
        var anchor = Tagged(GameEntityTag.StationTimerWorldLocation);
        // The station has a view at this point, because its timer name could be built.
        var place = GameEntityLink.GetLinkedTransform(anchor ?? station)!.Position;
        view.Name = name;
        // Below the shared parent the depth is forced: (2, 3, 5) becomes (2, 3, -1). A custom
        // parent keeps it.
        view.Transform.Position = ownParent is null ? place with { Z = -1 } : place;
        if (GameEntityTagUtils.HasTag(parent, GameEntityTag.NeedTransitionInFx) || GameEntityTagUtils.HasTag(anchor, GameEntityTag.NeedTransitionInFx))
            view.GetComponents<CountDownTimerUI>().ForEach(static face => face.StartFadingIn());
        return timer;

        GameEntity? Tagged(GameEntityTag tag) => GameNodeUtils.FindFirst(station, context, entity => GameEntityTagUtils.HasTag(entity, tag));
    }
}
