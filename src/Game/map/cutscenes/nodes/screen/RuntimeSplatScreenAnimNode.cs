using Marrowick.Engine;
using PlayMode = Marrowick.Game.SplatScreenController.PlayMode;

namespace Marrowick.Game;

public sealed class RuntimeSplatScreenAnimNode(SplatScreenAnimNode node) : RuntimeBaseNode<SplatScreenAnimNode>(node)
{
    private readonly NodeSound m_Sound = new(node.animSfxEvent, node.sfxBindingName);
    private RuntimeMapCutscene? runtimeMapCutscene;
    private SceneObject? animObj;
    private SkeletonAnimation? skeletonAnimation;
    private AnimationState? m_Heard;
    private string animName = "";
    private string[] animNameSeq = [];
    private bool loopEnd;
    private float timeScale;
    private bool flipX;
    private bool wasPlayError;
    private int playCount;
    private int totalPlayCount;
    private DateTimeOffset endPlayTime;
    private int currentIdx;

    /// <summary>None, and logged, in a place without splashes.</summary>
    public static SplatScreenController? FindController()
    {
        var manager = SplatScreenManager.Instance;
        if (manager == null)
        {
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
        (runtimeMapCutscene, skeletonAnimation, wasPlayError) = (run, null, false);
        animObj = run.Read(Node.animObj).gameObjectValue;
        if (animObj == null)
        {
            DebugUtils.LogError($"SplatScreenAnimNode '{Node.name}' in '{run.mapCutscene}': its object is missing");
            return;
        }
        animObj.IsActive = true;
        skeletonAnimation = animObj.GetComponent<SkeletonAnimation>();
        if (skeletonAnimation == null)
        {
            DebugUtils.LogError($"SplatScreenAnimNode: {animObj.Name} lacks the skeleton animation component");
            return;
        }
        Read(run);
        Listen(run);
        StartAnim(Node.playMode != PlayMode.PlaySequence ? animName : animNameSeq.FirstOrDefault() ?? "");
        m_Sound.Start(run, animObj);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene run)
    {
        m_Sound.Bind(run);
        if (!wasPlayError && !IsOver())
        {
            if (skeletonAnimation == null)
            {
                DebugUtils.LogError(
                    $"SplatScreenAnimNode in '{run.mapCutscene}': the skeleton animation component is missing, aborting node");
                return NodeStepResult.Done;
            }
            if (skeletonAnimation.State?.GetCurrent(0) is { IsComplete: false } || PlayNext())
                return NodeStepResult.Busy;
        }
        StopListening();
        return Finish(run);
    }

    private void Read(RuntimeMapCutscene run)
    {
        animName = run.Read(Node.animName).stringValue;
        animNameSeq = [.. Node.animNameSeq];
        timeScale = run.Read(Node.timeScale).floatValue;
        flipX = run.Read(Node.flipX).boolValue;
        loopEnd = run.Read(Node.loopEnd).boolValue;
        (currentIdx, playCount) = (0, 0);
        if (Node.playMode == PlayMode.PlayNTimes)
            totalPlayCount = run.Read(Node.playCount).randIntValue;
        if (Node.playMode == PlayMode.LoopForSeconds)
            endPlayTime = Runtime.Clock.UtcDate.AddSeconds(run.Read(Node.playTime).randFloatValue);
    }

    private bool IsOver() => Node.playMode switch
    {
        PlayMode.StartLoopAndContinue => true,
        PlayMode.LoopForSeconds => Runtime.Clock.UtcDate > endPlayTime,
        PlayMode.PlaySequence => loopEnd && currentIdx == animNameSeq.Length - 1,
        _ => false,
    };

    /// <returns>False when all is played.</returns>
    private bool PlayNext()
    {
        switch (Node.playMode)
        {
            case PlayMode.PlayOnce:
                return false;
            case PlayMode.PlayNTimes:
                if (++playCount >= totalPlayCount)
                    return false;
                StartAnim(animName);
                return true;
            case PlayMode.LoopForSeconds:
                StartAnim(animName);
                return true;
            case PlayMode.PlaySequence:
                if (++currentIdx >= animNameSeq.Length)
                    return false;
                StartAnim(animNameSeq[currentIdx]);
                return true;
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
        controller.Register(animObj!, keepPosition: true);
        if (skeletonAnimation == null)
        {
            wasPlayError = true;
            return;
        }
        var figure = skeletonAnimation;
        (figure.loop, figure.TimeScale) = (Node.playMode == PlayMode.StartLoopAndContinue, timeScale);
        if (!string.IsNullOrWhiteSpace(name))
        {
            var entry = figure.TrySetAnimation(name, figure.loop);
            wasPlayError = entry is null;
            if (Node.dontMix && entry is not null)
                entry.MixDuration = 0;
        }
        var scale = figure.Transform.LocalScale;
        figure.Transform.LocalScale = scale with { X = flipX ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    private void Listen(RuntimeMapCutscene run)
    {
        if (Node.outputEvents.Count == 0)
            return;
        m_Heard = skeletonAnimation!.State;
        if (m_Heard is null)
        {
            DebugUtils.LogError($"SplatScreenAnimNode in '{run.mapCutscene}': the event listener could not be added");
            return;
        }
        m_Heard.Happened += OnSpineEvent;
        run.AddCleanupAction(StopListening);
    }

    private void StopListening()
    {
        if (m_Heard is { } state)
            state.Happened -= OnSpineEvent;
        m_Heard = null;
    }

    private void OnSpineEvent(TrackEntry trackEntry, SkeletonNews news)
    {
        for (var i = 0; i < Node.outputEvents.Count; i++)
        {
            if (Node.outputEvents[i] == news.Event.Name)
                runtimeMapCutscene!.FireOutput(this, i + 1);
        }
    }
}
