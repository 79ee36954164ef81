using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the event that is running in town, or else the list of all events.</summary>
public sealed class MapNIPTownSquareBillboardButton : MapTap
{
    private const float PunchTime = 0.3f;

    /// <summary>Handles the tap and also passes it on to objects behind.</summary>
    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        var running = Runtime.Scenes.FindAll<MapNIPEventArea>()
            .FindAll(static area => area.CurrentState == AMapEventArea.State.Active);
        MapTapUtils.Punch(SceneObject, PunchTime);
        if (running is [var only])
            only.ZoomToAndOpen();
        else if (ProgressModal.CurrentInstance == null && !SceneManager.Instance.IsTransitioning)
            SceneUtils.PushAndFill<ProgressModal>(
                ScenePaths.kProgressModal, static modal => modal.OnTabButtonPressed(ProgressModal.Tab.Events));
        return false;
    }
}
