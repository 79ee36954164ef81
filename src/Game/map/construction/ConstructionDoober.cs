/*
 * Keeps a map marker in step with the build timer of one map group and turns a tap into a speedup
 * offer or an acknowledgement. The group id is read once, on creation, from the selector above in
 * the hierarchy, and the later calls depend on it. While a scene is being pushed or an
 * acknowledgement is pending, a flag blocks further taps until a callback sets it again.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Progress of a construction. A tap offers to finish it at once, or reveals the result once it is ready.
/// </summary>
public sealed class ConstructionDoober : MapTap
{
    /// <summary>Hidden when the construction is finished.</summary>
    [Authored] internal SceneObject dooberGameObject;
    [Authored] internal Image filledSprite;

    private int m_GroupId;
    private bool m_AllowTapAction = true;

    /// <summary>Accepts a tap of any length.</summary>
    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        // A blocked tap still returns true, the same result as a handled one.
        if (tapEvent == Event.HoldStart || !m_AllowTapAction)
            return true;
        // Cleared before the calls below, so a second tap cannot push another scene or acknowledge
        // twice while they run.
        m_AllowTapAction = false;
        if (MapManager.GetGroupBuildTimeLeftInMS(m_GroupId) >= 1)
        {
            OfferSpeedup();
            return true;
        }
        MapManager.Instance.AcknowledgeGroupBuildComplete(m_GroupId, hasEnded =>
        {
            // If the build has not ended, taps are allowed again so the player can retry; after
            // success they stay blocked.
            m_AllowTapAction = !hasEnded;
            if (hasEnded)
                QuestManager.Instance.RefreshQuests();
        });
        return true;
    }

    protected override void Created()
    {
        var selector = SceneObject.FindAbove<GroupSelector>();
        if (selector == null)
        {
            DebugUtils.LogError(
                "ConstructionDoober created in a hierarchy thats not inside a map group state.  This does nothing.");
            // The group id stays 0 here.
            return;
        }
        m_GroupId = MapManager.GetMapItemGroupIdFromName(selector.GroupName);
        if (m_GroupId <= 0)
            DebugUtils.LogError("ConstructionDoober couldn't find the groupId of its map group.");
    }

    protected override void Frame()
    {
        var isGoingOn = MapManager.IsGroupBuilding(m_GroupId)
            && MapManager.GetGroupTimeSinceBuildEndedInMS(m_GroupId) < 1;
        if (isGoingOn)
            filledSprite.FillAmount = MapManager.GetGroupBuildTimeInPercent(m_GroupId);
        else
            dooberGameObject.IsActive = false;
    }

    private void OfferSpeedup() => SceneManager.Instance.PushScene(
        ScenePaths.kMapConstructionSpeedup,
        scene =>
        {
            m_AllowTapAction = true;
            var screen = scene.Roots
                .Select(static root => root.GetComponent<MapConstructionSpeedupUI>())
                .FirstOrDefault(static screen => screen != null);
            if (screen != null)
                screen.Init(m_GroupId);
        },
        path =>
        {
            m_AllowTapAction = true;
            DebugUtils.LogError($"push scene failed: {path.bundle}:{path.name}");
        });
}
