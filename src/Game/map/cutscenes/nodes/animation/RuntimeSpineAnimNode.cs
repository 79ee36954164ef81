/*
 * Plays animations of a skeletal figure in one of several play modes, with a sound and with
 * outputs for animation events. OnActivate finds the figure and the lock on its streamed data.
 * While IsReady returns false, OnStep stays busy; then FinishActivating reads the parameters,
 * subscribes to events and starts the first animation. From then on OnStep asks IsOver whether to
 * leave, and PlayNext what follows a completed animation. Errors on the way set m_WasPlayError,
 * which makes OnStep leave instead of waiting.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeSpineAnimNode(SpineAnimNode node) : RuntimeBaseNode<SpineAnimNode>(node)
{
    /// <summary>Seconds to wait for a figure's data.</summary>
    private const float LoadTimeout = 5;

    private readonly NodeSound m_Sound = new(node.animSfxEvent, node.sfxBindingName);
    private RuntimeMapCutscene? m_RuntimeMapCutscene;
    private SceneObject? m_GameObject;
    private SkeletonAnimation? m_SkeletonAnimation;
    private AnimationState? m_Heard;
    private MapStreamingNode.LoadLock? m_LoadLock;
    private string m_AnimName = "";
    private float m_TimeScale;
    private bool m_FlipX;
    private bool m_LoopEnd;
    private int m_PlayCount;
    private int m_TotalPlayCount;
    private DateTimeOffset m_EndPlayTime;
    private int m_CurrentIdx;
    private bool m_WasPlayError;
    private bool m_HasFinishedActivating;
    private bool m_DelayOneFrameAfterLoaded;
    private float m_Waited;

    private bool IsSequence => Node.playMode == SpineAnimNode.PlayMode.PlaySequence;

    /// <summary>
    /// Entry on track 0, or null if the figure, its state or the entry is missing.
    /// </summary>
    private TrackEntry? Current => m_SkeletonAnimation == null ? null : m_SkeletonAnimation.State?.GetCurrent(0);

    public override void OnActivate(RuntimeMapCutscene run)
    {
        base.OnActivate(run);
        (m_HasFinishedActivating, m_DelayOneFrameAfterLoaded, m_WasPlayError) = (false, false, false);
        (m_RuntimeMapCutscene, m_SkeletonAnimation, m_Waited) = (run, null, 0);
        m_GameObject = run.ReadOrNull(Node.character)?.gameObjectValue;
        if (m_GameObject == null)
        {
            DebugUtils.LogError($"SpineAnimNode '{Node.name}' in '{run.mapCutscene}': its character object is missing");
            return;
        }
        m_GameObject.IsActive = true;
        m_SkeletonAnimation = m_GameObject.FindBelow<SkeletonAnimation>();
        // No error is set here. IsReady does that on the next step, and OnStep then leaves.
        if (m_SkeletonAnimation == null)
            return;
        m_LoadLock = MapStreamingUtils.GetLoadLock(m_GameObject);
        // Released when the cutscene ends, not when this node finishes, so the lock outlasts the
        // node.
        if (m_LoadLock is { } held)
            run.AddCleanupAction(held.Release);
        if (IsReady())
            FinishActivating(run);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene run)
    {
        if (!m_HasFinishedActivating)
        {
            if (!IsReady())
                return NodeStepResult.Busy;
            FinishActivating(run);
        }
        // Comes before the checks of figure and entry, so StartLoopAndContinue leaves here without
        // needing either.
        if (m_WasPlayError || IsOver())
            return Leave(run);
        if (m_SkeletonAnimation == null)
        {
            DebugUtils.LogError(
                $"SpineAnimNode in '{run.mapCutscene}': the skeleton animation is missing, aborting node");
            return NodeStepResult.Done;
        }
        if (Current is not { } entry)
        {
            DebugUtils.LogError($"SpineAnimNode in '{run.mapCutscene}': nothing plays instead of '{m_AnimName}'");
            return NodeStepResult.Done;
        }
        // A paused or hidden figure would never finish its animation.
        return !entry.IsComplete && m_SkeletonAnimation.IsOn && m_TimeScale > 0 || PlayNext()
            ? NodeStepResult.Busy
            : Leave(run);
    }

    /// <summary>
    /// True means that there is nothing left to wait for, which includes failure. Callers must
    /// therefore check m_WasPlayError afterwards. A failed streaming load also ends the wait.
    /// </summary>
    private bool IsReady()
    {
        var held = m_LoadLock?.Node;
        if (held != null && held.State is not (MapStreamingNodeState.Loaded or MapStreamingNodeState.LoadFailed))
        {
            m_DelayOneFrameAfterLoaded = true;
            return false;
        }
        if (m_SkeletonAnimation == null)
        {
            m_WasPlayError = true;
            return true;
        }
        if (m_SkeletonAnimation.State is null)
        {
            // Reached only when no streaming load is pending, so a slow load doesn't use up the
            // timeout.
            m_Waited += Runtime.Clock.FrameTime;
            m_WasPlayError = m_Waited > LoadTimeout;
            return m_WasPlayError;
        }
        // If an earlier call saw the load pending, the first call to get here clears the flag and
        // returns false, and the next returns true. This gives the figure one more step after
        // loading.
        var waits = m_DelayOneFrameAfterLoaded;
        m_DelayOneFrameAfterLoaded = false;
        return !waits;
    }

    private void FinishActivating(RuntimeMapCutscene run)
    {
        // Set even after an error, so that OnStep goes on to its error check instead of trying to
        // start again.
        m_HasFinishedActivating = true;
        if (m_WasPlayError || m_SkeletonAnimation == null)
            return;
        m_AnimName = run.Read(Node.animName).stringValue;
        m_TimeScale = run.Read(Node.timeScale).floatValue;
        m_FlipX = run.Read(Node.flipX).boolValue;
        m_LoopEnd = run.Read(Node.loopEnd).boolValue;
        (m_PlayCount, m_CurrentIdx) = (0, 0);
        // Read once per activation, so the number of plays stays fixed while PlayNext counts
        // towards it.
        if (Node.playMode == SpineAnimNode.PlayMode.PlayNTimes)
            m_TotalPlayCount = run.Read(Node.playCount).randIntValue;
        if (Node.playMode == SpineAnimNode.PlayMode.LoopForSeconds)
            m_EndPlayTime = Runtime.Clock.UtcDate.AddSeconds(run.Read(Node.playTime).randFloatValue);
        // Subscribes before Play, so that events raised while the first animation is being set are
        // heard too.
        Listen(run);
        // An empty sequence has no first name to read, so it counts as an error.
        if (IsSequence && Node.animNameSeq.Count == 0)
            m_WasPlayError = true;
        else
            Play(IsSequence ? Node.animNameSeq[0] : m_AnimName);
        m_Sound.Start(run, m_SkeletonAnimation.SceneObject);
        m_Sound.Bind(run);
    }

    private void Listen(RuntimeMapCutscene run)
    {
        if (Node.outputEvents.Length == 0)
            return;
        m_Heard = m_SkeletonAnimation!.State;
        if (m_Heard is null)
        {
            DebugUtils.LogError($"SpineAnimNode in '{run.mapCutscene}': no event listener was added");
            return;
        }
        m_Heard.Happened += OnEvent;
        run.AddCleanupAction(StopListening);
    }

    private void Play(string name)
    {
        if (m_SkeletonAnimation == null)
        {
            m_WasPlayError = true;
            return;
        }
        var figure = m_SkeletonAnimation;
        figure.ClearAnimationSequence();
        // In the other modes repetition comes from PlayNext, which needs each run to complete.
        figure.loop = Node.playMode == SpineAnimNode.PlayMode.StartLoopAndContinue;
        figure.TimeScale = m_TimeScale;
        if (!string.IsNullOrWhiteSpace(name))
        {
            if (figure.Data == null || figure.Data.FindClip(name) is null)
            {
                DebugUtils.LogError($"SpineAnimNode in '{m_RuntimeMapCutscene!.mapCutscene}': "
                    + $"{figure.SceneObject.Name} has no animation '{name}'");
                m_WasPlayError = true;
                return;
            }
            if (figure.AnimationName != name)
            {
                figure.AnimationName = name;
                // Setting the same name again would have no effect.
                if (figure.AnimationName != name)
                    figure.TrySetAnimation(name, figure.loop);
            }
            else if (!figure.loop)
            {
                // Restarts the same animation, as PlayNTimes and LoopForSeconds need for each
                // repetition. In loop mode a figure already on this animation is left running.
                figure.TrySetAnimation(name, loop: false);
            }
            // Must follow the change of animation, so that Current is the new entry.
            if (Node.dontMix && Current is { } entry)
                entry.MixDuration = 0;
        }
        // Taking the absolute value first makes the result independent of the present side: X = -2
        // becomes -2 if flipped and 2 if not, however often Play runs.
        var scale = figure.Transform.LocalScale;
        figure.Transform.LocalScale = scale with { X = m_FlipX ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    /// <summary>
    /// With three names and m_LoopEnd, a sequence is over once m_CurrentIdx is 2. Modes that give
    /// false here end through PlayNext.
    /// </summary>
    private bool IsOver() => Node.playMode switch
    {
        SpineAnimNode.PlayMode.StartLoopAndContinue => true,
        SpineAnimNode.PlayMode.LoopForSeconds => Runtime.Clock.UtcDate > m_EndPlayTime,
        SpineAnimNode.PlayMode.PlaySequence => m_LoopEnd && m_CurrentIdx == Node.animNameSeq.Count - 1,
        _ => false,
    };

    /// <returns>False when everything has been played.</returns>
    private bool PlayNext()
    {
        // Called when the current animation is complete, or when the figure is off or its speed
        // isn't above 0. FinishActivating has already started the first run, so with a total of 3
        // the first two calls play again and the third returns false.
        switch (Node.playMode)
        {
            case SpineAnimNode.PlayMode.PlayOnce:
                return false;
            case SpineAnimNode.PlayMode.PlayNTimes:
                if (++m_PlayCount >= m_TotalPlayCount)
                    return false;
                Play(m_AnimName);
                return true;
            // Doesn't look at the clock. IsOver does so at each step, so the node can leave in the
            // middle of a run.
            case SpineAnimNode.PlayMode.LoopForSeconds:
                Play(m_AnimName);
                return true;
            case SpineAnimNode.PlayMode.PlaySequence:
                if (++m_CurrentIdx >= Node.animNameSeq.Count)
                    return false;
                Play(Node.animNameSeq[m_CurrentIdx]);
                return true;
            default:
                DebugUtils.LogError("unknown play mode!");
                return false;
        }
    }

    private NodeStepResult Leave(RuntimeMapCutscene run)
    {
        StopListening();
        return Finish(run);
    }

    private void StopListening()
    {
        // Uses the stored state, not the figure's present one, so the handler is removed from the
        // object it was added to. Clearing the field makes a second call harmless.
        if (m_Heard is { } state)
            state.Happened -= OnEvent;
        m_Heard = null;
    }

    private void OnEvent(TrackEntry trackEntry, SkeletonNews news)
    {
        for (var i = 0; i < Node.outputEvents.Length; i++)
        {
            // Output 0 is "done", so the event at index 0 fires output 1.
            if (Node.outputEvents[i] == news.Event.Name)
                m_RuntimeMapCutscene!.FireOutput(this, i + 1);
        }
    }
}
