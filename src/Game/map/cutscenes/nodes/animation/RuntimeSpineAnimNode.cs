using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeSpineAnimNode(SpineAnimNode node) : RuntimeBaseNode<SpineAnimNode>(node)
{
    /// <summary>Seconds that a figure may take to get its data.</summary>
    private const float Patience = 5;

    private readonly NodeSound m_Sound = new(node.animSfxEvent, node.sfxBindingName);
    private RuntimeMapCutscene? runtimeMapCutscene;
    private SceneObject? gameObject;
    private SkeletonAnimation? skeletonAnimation;
    private AnimationState? m_Heard;
    private MapStreamingNode.LoadLock? loadLock;
    private string animName = "";
    private float timeScale;
    private bool flipX;
    private bool loopEnd;
    private int playCount;
    private int totalPlayCount;
    private DateTimeOffset endPlayTime;
    private int currentIdx;
    private bool wasPlayError;
    private bool hasFinishedActivating;
    private bool delayOneFrameAfterLoaded;
    private float m_Waited;

    private bool IsSequence => Node.playMode == SpineAnimNode.PlayMode.PlaySequence;

    private TrackEntry? Current => skeletonAnimation == null ? null : skeletonAnimation.State?.GetCurrent(0);

    public override void OnActivate(RuntimeMapCutscene run)
    {
        base.OnActivate(run);
        (hasFinishedActivating, delayOneFrameAfterLoaded, wasPlayError) = (false, false, false);
        (runtimeMapCutscene, skeletonAnimation, m_Waited) = (run, null, 0);
        gameObject = run.ReadOrNull(Node.character)?.gameObjectValue;
        if (gameObject == null)
        {
            DebugUtils.LogError($"SpineAnimNode '{Node.name}' in '{run.mapCutscene}': its character object is missing");
            return;
        }
        gameObject.IsActive = true;
        skeletonAnimation = gameObject.FindBelow<SkeletonAnimation>();
        if (skeletonAnimation == null)
            return;
        loadLock = MapStreamingUtils.GetLoadLock(gameObject);
        if (loadLock is { } held)
            run.AddCleanupAction(held.Release);
        if (IsReady())
            FinishActivating(run);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene run)
    {
        if (!hasFinishedActivating)
        {
            if (!IsReady())
                return NodeStepResult.Busy;
            FinishActivating(run);
        }
        if (wasPlayError || IsOver())
            return Leave(run);
        if (skeletonAnimation == null)
        {
            DebugUtils.LogError($"SpineAnimNode in '{run.mapCutscene}': the skeleton animation is missing, aborting node");
            return NodeStepResult.Done;
        }
        if (Current is not { } entry)
        {
            DebugUtils.LogError($"SpineAnimNode in '{run.mapCutscene}': nothing plays instead of '{animName}'");
            return NodeStepResult.Done;
        }
        // A figure that stands still or is hidden never comes to the end.
        return !entry.IsComplete && skeletonAnimation.IsOn && timeScale > 0 || PlayNext()
            ? NodeStepResult.Busy
            : Leave(run);
    }

    private bool IsReady()
    {
        var held = loadLock?.Node;
        if (held != null && held.State is not (MapStreamingNodeState.Loaded or MapStreamingNodeState.LoadFailed))
        {
            delayOneFrameAfterLoaded = true;
            return false;
        }
        if (skeletonAnimation == null)
        {
            wasPlayError = true;
            return true;
        }
        if (skeletonAnimation.State is null)
        {
            m_Waited += Runtime.Clock.FrameTime;
            wasPlayError = m_Waited > Patience;
            return wasPlayError;
        }
        var waits = delayOneFrameAfterLoaded;
        delayOneFrameAfterLoaded = false;
        return !waits;
    }

    private void FinishActivating(RuntimeMapCutscene run)
    {
        hasFinishedActivating = true;
        if (skeletonAnimation == null)
            return;
        animName = run.Read(Node.animName).stringValue;
        timeScale = run.Read(Node.timeScale).floatValue;
        flipX = run.Read(Node.flipX).boolValue;
        loopEnd = run.Read(Node.loopEnd).boolValue;
        (playCount, currentIdx) = (0, 0);
        if (Node.playMode == SpineAnimNode.PlayMode.PlayNTimes)
            totalPlayCount = run.Read(Node.playCount).randIntValue;
        if (Node.playMode == SpineAnimNode.PlayMode.LoopForSeconds)
            endPlayTime = Runtime.Clock.UtcDate.AddSeconds(run.Read(Node.playTime).randFloatValue);
        Listen(run);
        if (IsSequence && Node.animNameSeq.Count == 0)
            wasPlayError = true;
        else
            Play(IsSequence ? Node.animNameSeq[0] : animName);
        m_Sound.Start(run, skeletonAnimation.SceneObject);
        m_Sound.Bind(run);
    }

    private void Listen(RuntimeMapCutscene run)
    {
        if (Node.outputEvents.Length == 0)
            return;
        m_Heard = skeletonAnimation!.State;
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
        if (skeletonAnimation == null)
        {
            wasPlayError = true;
            return;
        }
        var figure = skeletonAnimation;
        figure.ClearAnimationSequence();
        figure.loop = Node.playMode == SpineAnimNode.PlayMode.StartLoopAndContinue;
        figure.TimeScale = timeScale;
        if (!string.IsNullOrWhiteSpace(name))
        {
            if (figure.Data == null || figure.Data.FindClip(name) is null)
            {
                DebugUtils.LogError($"SpineAnimNode in '{runtimeMapCutscene!.mapCutscene}': {figure.SceneObject.Name} has "
                    + $"no animation '{name}'");
                wasPlayError = true;
                return;
            }
            if (figure.AnimationName != name)
            {
                figure.AnimationName = name;
                // The last name that was set does not count again.
                if (figure.AnimationName != name)
                    figure.TrySetAnimation(name, figure.loop);
            }
            else if (!figure.loop)
            {
                figure.TrySetAnimation(name, loop: false);
            }
            if (Node.dontMix && Current is { } entry)
                entry.MixDuration = 0;
        }
        var scale = figure.Transform.LocalScale;
        figure.Transform.LocalScale = scale with { X = flipX ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    private bool IsOver() => Node.playMode switch
    {
        SpineAnimNode.PlayMode.StartLoopAndContinue => true,
        SpineAnimNode.PlayMode.LoopForSeconds => Runtime.Clock.UtcDate > endPlayTime,
        SpineAnimNode.PlayMode.PlaySequence => loopEnd && currentIdx == Node.animNameSeq.Count - 1,
        _ => false,
    };

    /// <returns>False when all is played.</returns>
    private bool PlayNext()
    {
        switch (Node.playMode)
        {
            case SpineAnimNode.PlayMode.PlayOnce:
                return false;
            case SpineAnimNode.PlayMode.PlayNTimes:
                if (++playCount >= totalPlayCount)
                    return false;
                Play(animName);
                return true;
            case SpineAnimNode.PlayMode.LoopForSeconds:
                Play(animName);
                return true;
            case SpineAnimNode.PlayMode.PlaySequence:
                if (++currentIdx >= Node.animNameSeq.Count)
                    return false;
                Play(Node.animNameSeq[currentIdx]);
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
        if (m_Heard is { } state)
            state.Happened -= OnEvent;
        m_Heard = null;
    }

    private void OnEvent(TrackEntry trackEntry, SkeletonNews news)
    {
        for (var i = 0; i < Node.outputEvents.Length; i++)
        {
            if (Node.outputEvents[i] == news.Event.Name)
                runtimeMapCutscene!.FireOutput(this, i + 1);
        }
    }
}
