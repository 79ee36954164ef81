using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the event that it shows, or tells when it begins. With several, it opens the list of events.</summary>
public sealed class MapNIPTownSquareBillboardButton : MapTap
{
    private const float PunchTime = 0.3f;

    /// <summary>Handles the tap and also passes it on to objects behind.</summary>
    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        var areas = Runtime.Scenes.FindAll<MapNIPEventArea>();
        var running = areas.FindAll(static area => area.CurrentState == AMapEventArea.State.Active);
        MapTapUtils.Punch(SceneObject, PunchTime);
        if (running is [var only])
            only.ZoomToAndOpen();
        else if (areas is [var next])
        {
            if (next.CurrentState == AMapEventArea.State.Locked)
                TapReaction.StartReactions(SceneObject.GetComponents<TapReaction>(), hitPt);
            else
                NIPEventComingSoonModal.Show(next.eventId);
        }
        else if (ProgressModal.CurrentInstance == null && !SceneManager.Instance.IsTransitioning)
            SceneUtils.PushAndFill<ProgressModal>(
                ScenePaths.kProgressModal, static modal => modal.OnTabButtonPressed(ProgressModal.Tab.Events));
        return false;
    }
}
