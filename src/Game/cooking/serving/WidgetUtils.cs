/*
 * Creates a button for a station unless the anchor tagged TrashcanAnchor already holds one for it.
 * The new entity gets a view, is bound to the station and callbacks, and stores the station's id,
 * by which the next call recognises it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a button over a station.</summary>
public static class WidgetUtils
{
    private const float Height = 1;

    public static void CreateWidget(
        GameContext context, string widgetAssetPath_bundle, string widgetAssetPath_name, GameEntity entityForWidget,
        Action<GameEntity> onWidgetClicked, Func<GameEntity, bool> isNeeded)
    {
        var anchor = context.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.TrashcanAnchor)).First;
        if (GameNodeUtils.FoundAny(
            anchor, context, widget => widget.hasLocationEntity && widget.locationEntity.locationEntityId == entityForWidget.id.value))
            return;
        var entity = context.CreateEntity();
        var view = EntityAssetPoolerUtils.View(entity, widgetAssetPath_name, widgetAssetPath_bundle);
        var widget = view == null ? null : view.GetComponent<Widget>();
        if (widget == null)
        {
            // The entity exists before its view is loaded, so it must be removed again if the view
            // or its Widget is missing.
            EntityAssetPoolerUtils.Remove(entity);
            return;
        }
        widget.AddListener(entityForWidget, onWidgetClicked, isNeeded);
        entity.AddLocationEntity(entityForWidget.id.value);
        EntityGameObjectUtils.AddChild(anchor, entity, context, isResetPosition: true);
        var (station, frame) =
            (GameEntityLink.GetLinkedTransform(entityForWidget), GameEntityLink.GetLinkedTransform(anchor));
        // The button is already bound and attached at this point; only its placement is skipped.
        if (station == null || frame == null)
            return;
        var camera = Runtime.Drawing.MainCamera;
        // LocalPosition is relative to the anchor, so the station's position is first converted
        // into the anchor's space.
        var place = Vector3.Transform(station.Position, frame.WorldToLocal);
        view!.Transform.LocalPosition =
            new Vector3(place.X, place.Y + Height, camera == null ? 0 : camera.Transform.Position.Z);
    }
}
