/*
 * Plays skeleton animations on an object registered with the SplatScreenController. OnActivate
 * finds the component, copies the parameters into fields, attaches the event listener and starts
 * the first animation. Each OnStep then checks whether the play mode is over and, once the current
 * animation is complete, lets PlayNext start another or end the node.
 * RuntimeSplatScreenAnimSwitchNode shares FindController.
 */
using Marrowick.Engine;
using PlayMode = Marrowick.Game.SplatScreenController.PlayMode;

namespace Marrowick.Game;

public sealed class RuntimeSplatScreenAnimNode(SplatScreenAnimNode node) : RuntimeBaseNode<SplatScreenAnimNode>(node)
{
    private readonly NodeSound m_Sound = new(node.animSfxEvent, node.sfxBindingName);
    private readonly NodeFigureEvents m_Events = new(node.outputEvents);
    private SceneObject? m_AnimObj;
    private SkeletonAnimation? m_SkeletonAnimation;
    private string m_AnimName = "";
    private string[] m_AnimNameSeq = [];
    private bool m_LoopEnd;
    private float m_TimeScale;
    private bool m_FlipX;
    private bool m_WasPlayError;
    private int m_PlayCount;
    private int m_TotalPlayCount;
    private DateTimeOffset m_EndPlayTime;
    private int m_CurrentIdx;

    /// <summary>Returns null and logs an error if the scene has no splash effect.</summary>
    public static SplatScreenController? FindController()
    {
        var manager = SplatScreenManager.Instance;
        if (manager == null)
        {
            // StartAnim comes through here for each animation it starts, so the repetition limit
            // keeps the log from filling up.
            DebugUtils.LogError("Couldn't find SplatScreenManager", maxRepetitions: 1);
            return null;
        }
        var controller = manager.GetSplatScreenController();
        if (controller == null)
            DebugUtils.LogError("Couldn't find SplatScreenController", maxRepetitions: 1);
        return controller;
    }

    public override void OnActivate(RuntimeMapCutscene run)
    {
        base.OnActivate(run);
        (m_SkeletonAnimation, m_WasPlayError) = (null, false);
        // The component and error flag were cleared first, so an early return below can't leave
        // those of a previous activation in use.
        m_AnimObj = run.Read(Node.animObj).gameObjectValue;
        if (m_AnimObj == null)
        {
            DebugUtils.LogError($"SplatScreenAnimNode '{Node.name}' in '{run.mapCutscene}': its object is missing");
            return;
        }
        m_AnimObj.IsActive = true;
        m_SkeletonAnimation = m_AnimObj.GetComponent<SkeletonAnimation>();
        if (m_SkeletonAnimation == null)
        {
            DebugUtils.LogError($"SplatScreenAnimNode: {m_AnimObj.Name} lacks the skeleton animation component");
            return;
        }
        Read(run);
        // Listening starts before the animation does, so that events at its very beginning can be
        // heard.
        Listen(run);
        // An empty sequence gives an empty name, which makes StartAnim set only speed and
        // direction.
        StartAnim(Node.playMode != PlayMode.PlaySequence ? m_AnimName : m_AnimNameSeq.FirstOrDefault() ?? "");
        m_Sound.Start(run, m_AnimObj);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene run)
    {
        m_Sound.Bind(run);
        if (!m_WasPlayError && !IsOver())
        {
            if (m_SkeletonAnimation == null)
            {
                DebugUtils.LogError(
                    $"SplatScreenAnimNode in '{run.mapCutscene}': the skeleton animation component is missing, aborting node");
                return NodeStepResult.Done;
            }
            // A missing track counts as complete, so PlayNext decides. IsOver was asked first,
            // which lets a time limit end the node in the middle of an animation.
            if (m_SkeletonAnimation.State?.GetCurrent(0) is { IsComplete: false } || PlayNext())
                return NodeStepResult.Busy;
        }
        // Needed because the figure may go on playing after the node has finished, as with
        // StartLoopAndContinue.
        m_Events.StopListening();
        return Finish(run);
    }

    private void Read(RuntimeMapCutscene run)
    {
        m_AnimName = run.Read(Node.animName).stringValue;
        m_AnimNameSeq = [.. Node.animNameSeq];
        m_TimeScale = run.Read(Node.timeScale).floatValue;
        m_FlipX = run.Read(Node.flipX).boolValue;
        m_LoopEnd = run.Read(Node.loopEnd).boolValue;
        (m_CurrentIdx, m_PlayCount) = (0, 0);
        // Random ranges are drawn once per activation, so the count and the end time stay fixed
        // while the node runs.
        if (Node.playMode == PlayMode.PlayNTimes)
            m_TotalPlayCount = run.Read(Node.playCount).randIntValue;
        if (Node.playMode == PlayMode.LoopForSeconds)
            m_EndPlayTime = Runtime.Clock.UtcDate.AddSeconds(run.Read(Node.playTime).randFloatValue);
    }

    /// <summary>
    /// StartLoopAndContinue is over at the first step while its loop plays on. A sequence of three
    /// with loopEnd is over once index 2 has started. PlayOnce and PlayNTimes are ended by PlayNext
    /// instead.
    /// </summary>
    private bool IsOver() => Node.playMode switch
    {
        PlayMode.StartLoopAndContinue => true,
        PlayMode.LoopForSeconds => Runtime.Clock.UtcDate > m_EndPlayTime,
        PlayMode.PlaySequence => m_LoopEnd && m_CurrentIdx == m_AnimNameSeq.Length - 1,
        _ => false,
    };

    /// <returns>False when everything has been played.</returns>
    private bool PlayNext()
    {
        switch (Node.playMode)
        {
            case PlayMode.PlayOnce:
                return false;
            case PlayMode.PlayNTimes:
                // OnActivate has already started the first round. With a total of 3, the counter
                // reaches 1 and 2 and restarts the animation, then reaches 3 and stops. A total of
                // 0 or 1 plays once.
                if (++m_PlayCount >= m_TotalPlayCount)
                    return false;
                StartAnim(m_AnimName);
                return true;
            // Restarts without a limit of its own, since IsOver watches the time.
            case PlayMode.LoopForSeconds:
                StartAnim(m_AnimName);
                return true;
            case PlayMode.PlaySequence:
                // Incremented first because index 0 was started on activation.
                if (++m_CurrentIdx >= m_AnimNameSeq.Length)
                    return false;
                StartAnim(m_AnimNameSeq[m_CurrentIdx]);
                return true;
            // StartLoopAndContinue doesn't get here, since IsOver ends it beforehand.
            default:
                DebugUtils.LogError("unknown play mode!");
                return false;
        }
    }

    private void StartAnim(string name)
    {
        var controller = FindController();
        if (controller == null)
            return;
        controller.Register(m_AnimObj!, keepPosition: true);
        if (m_SkeletonAnimation == null)
        {
            m_WasPlayError = true;
            return;
        }
        // Only StartLoopAndContinue loops. In the other modes the track plays through, and OnStep
        // chooses what follows.
        var figure = m_SkeletonAnimation;
        (figure.loop, figure.TimeScale) = (Node.playMode == PlayMode.StartLoopAndContinue, m_TimeScale);
        if (!string.IsNullOrWhiteSpace(name))
        {
            var entry = figure.TrySetAnimation(name, figure.loop);
            // No entry means the animation couldn't be set, and OnStep then finishes the node
            // instead of waiting for it.
            m_WasPlayError = entry is null;
            if (Node.dontMix && entry is not null)
                entry.MixDuration = 0;
        }
        // Taking the absolute value first makes repeated calls harmless: an X of 2 or -2 becomes
        // -2 when flipped and 2 otherwise.
        var scale = figure.Transform.LocalScale;
        figure.Transform.LocalScale = scale with { X = m_FlipX ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    private void Listen(RuntimeMapCutscene run)
    {
        if (!m_Events.IsWaiting)
            return;
        if (m_SkeletonAnimation!.State is { } state)
            m_Events.Listen(run, this, state);
        else
            DebugUtils.LogError($"SplatScreenAnimNode in '{run.mapCutscene}': the event listener could not be added");
    }
}
