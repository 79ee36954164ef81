using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCharacterAnimNode(CharacterAnimNode node) : RuntimeBaseNode<CharacterAnimNode>(node)
{
    private const float SoundFadeOut = 3;

    private RuntimeMapCutscene? runtimeMapCutscene;
    private MapCharacter? character;
    private string animName = "";
    private string[] animNameSeq = [];
    private float timeScale;
    private bool hasSetBinding;
    private AnimationState? m_Heard;
    private AudioEventInstance? sfxInstance;
    private int playCount;
    private int totalPlayCount;
    private DateTimeOffset endPlayTime;
    private int currentIdx;

    public override void OnActivate(RuntimeMapCutscene run)
    {
        base.OnActivate(run);
        runtimeMapCutscene = run;
        character = NodeCharacter.Read(run, Node.character);
        if (character == null)
            return;
        animName = run.Read(Node.animName).stringValue;
        timeScale = run.Read(Node.timeScale).floatValue;
        (animNameSeq, currentIdx, playCount) = ([.. Node.animNameSeq], 0, 0);
        if (Node.playMode == CharacterAnimNode.PlayMode.PlayNTimes)
            totalPlayCount = run.Read(Node.playCount).randIntValue;
        if (Node.playMode == CharacterAnimNode.PlayMode.LoopForSeconds)
            endPlayTime = Runtime.Clock.UtcDate.AddSeconds(run.Read(Node.playTime).randFloatValue);
        TrySetSpineEvent();
        if (Node.playMode != CharacterAnimNode.PlayMode.PlaySequence)
            StartAnim(animName);
        else if (animNameSeq.Length > 0)
            StartAnim(animNameSeq[0]);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene run)
    {
        if (!hasSetBinding)
            run.SetRuntimeBinding(Node.sfxBindingName, new BindingValue(sfxInstance));
        hasSetBinding = true;
        TrySetSpineEvent();
        if (character != null && !character.WasOverrideAnimationError() && !IsOver()
            && (!character.IsOverrideAnimationDone() || PlayNext()))
            return NodeStepResult.Busy;
        StopListening();
        return Finish(run);
    }

    private bool IsOver() => Node.playMode switch
    {
        CharacterAnimNode.PlayMode.StartLoopAndContinue => true,
        CharacterAnimNode.PlayMode.LoopForSeconds => Runtime.Clock.UtcDate > endPlayTime,
        _ => false,
    };

    /// <returns>False when all is played.</returns>
    private bool PlayNext()
    {
        switch (Node.playMode)
        {
            case CharacterAnimNode.PlayMode.PlayOnce:
                return false;
            case CharacterAnimNode.PlayMode.PlayNTimes:
                if (++playCount >= totalPlayCount)
                    return false;
                StartAnim(animName);
                return true;
            case CharacterAnimNode.PlayMode.LoopForSeconds:
                StartAnim(animName);
                return true;
            case CharacterAnimNode.PlayMode.PlaySequence:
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
        character!.PlayOverrideAnimation(
            name, timeScale, Node.playMode == CharacterAnimNode.PlayMode.StartLoopAndContinue, Node.silentFail,
            Node.dontMix);
        if (Node.playFacing != CharacterAnimNode.Facing.Unchanged)
            character.SetFlipX(Node.playFacing == CharacterAnimNode.Facing.Left);
        var run = runtimeMapCutscene!;
        // A sound without an end goes on by itself.
        if (run.ReadOrNull(Node.animSfxEvent)?.fmodEventRefValue is not { Length: > 0 } sound
            || sfxInstance is { IsOneShot: false } playing && playing.IsPlaying())
            return;
        sfxInstance = AudioManager.Instance.PlaySound(sound, obj: character.SceneObject);
        run.AddCleanupAction(() => sfxInstance?.Stop(SoundFadeOut));
    }

    /// <summary>His figure may come later than he does.</summary>
    private void TrySetSpineEvent()
    {
        if (m_Heard is not null || Node.outputEvents.Count == 0 || character == null)
            return;
        var figure = character.SceneObject.FindBelow<SkeletonAnimation>();
        if (figure == null || figure.State is not { } state)
            return;
        m_Heard = state;
        state.Happened += OnSpineEvent;
        runtimeMapCutscene!.AddCleanupAction(StopListening);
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
