/*
 * Shows or hides the objects of a rule whenever a track starts on the watched figure. If the
 * figure has no animation state yet on enabling, its MapStreamingNode announces when the data is
 * loaded, and listening begins then. Disabled drops whichever subscription is held, so enabling
 * again starts afresh.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enables and disables objects depending on a figure's current animation.</summary>
public sealed class EnableBySpineStatus : Component
{
    [Authored] internal SkeletonAnimation skeletonAnimation;
    [Authored] internal SpineStatusBinding rule;

    /// <summary>
    /// The state subscribed to, kept so that Disabled unsubscribes from that same one even if the
    /// figure has another by then.
    /// </summary>
    private AnimationState? m_State;
    private MapStreamingNode? m_Node;

    protected override void Enabled()
    {
        if (skeletonAnimation.State is not null)
        {
            Listen();
            return;
        }
        m_Node = skeletonAnimation.GetComponent<MapStreamingNode>();
        if (m_Node != null)
            m_Node.OnDataLoaded += OnDataLoaded;
    }

    protected override void Disabled()
    {
        if (m_State is not null)
            m_State.Started -= OnTrackStarted;
        m_State = null;
        StopWaiting();
    }

    private void OnDataLoaded(MapStreamingNode node)
    {
        StopWaiting();
        Listen();
    }

    private void StopWaiting()
    {
        if (m_Node != null)
            m_Node.OnDataLoaded -= OnDataLoaded;
        m_Node = null;
    }

    private void Listen()
    {
        m_State = skeletonAnimation.State;
        if (m_State is null)
            return;
        m_State.Started += OnTrackStarted;
        // The current animation may have started before the subscription, so its event can't be
        // relied on.
        Evaluate();
    }

    private void OnTrackStarted(TrackEntry entry) => Evaluate();

    private void Evaluate()
    {
        var isMatched = rule.animationNames.Contains(skeletonAnimation.AnimationName ?? "");
        // With setEnable false, a listed animation gives true == false and hides the objects; an
        // unlisted one gives false == false and shows them.
        foreach (var thing in rule.affectedObjects)
            Show(thing, isMatched == rule.setEnable);
    }

    /// <summary>Shows or hides an object. Particles already emitted may finish.</summary>
    private static void Show(SceneObject thing, bool isShown)
    {
        if (thing.GetComponent<ParticleEmitter>() == null)
        {
            thing.IsActive = isShown;
            return;
        }
        // Present while an earlier hide is still letting particles run out. Showing must cancel
        // it, or it would deactivate the object later; hiding again leaves it to finish.
        var ending = thing.GetComponent<ParticleFXStopAndDisable>();
        if (isShown)
        {
            if (ending != null)
                ending.CancelAndRestartPS();
            thing.IsActive = true;
        }
        else if (ending == null)
        {
            thing.AddComponent<ParticleFXStopAndDisable>();
        }
    }
}
