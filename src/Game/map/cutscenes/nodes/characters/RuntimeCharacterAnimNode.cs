/*
 * Plays override animations on a character and keeps the cutscene waiting as the play mode
 * demands. OnActivate reads the settings, subscribes to figure events and starts the first
 * animation. OnStep then polls the character: when an animation ends, PlayNext starts another or
 * reports that nothing is left. StartAnim is the one place that starts animations, and it also
 * handles facing and sound.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCharacterAnimNode(CharacterAnimNode node) : RuntimeBaseNode<CharacterAnimNode>(node)
{
    private const float SoundFadeOut = 3;

    private readonly NodeFigureEvents m_Events = new(node.outputEvents);
    private RuntimeMapCutscene? m_RuntimeMapCutscene;
    private MapCharacter? m_Character;
    private string m_AnimName = "";
    private string[] m_AnimNameSeq = [];
    private float m_TimeScale;
    private bool m_HasSetBinding;
    private AudioEventInstance? m_SfxInstance;
    private int m_PlayCount;
    private int m_TotalPlayCount;
    /// <summary>
    /// Set and compared in UTC from Runtime.Clock; used only by LoopForSeconds.
    /// </summary>
    private DateTimeOffset m_EndPlayTime;
    private int m_CurrentIdx;

    public override void OnActivate(RuntimeMapCutscene run)
    {
        base.OnActivate(run);
        m_RuntimeMapCutscene = run;
        m_Character = NodeCharacter.Read(run, Node.character);
        // OnStep finishes the node when there is no character, so nothing else needs setting up.
        if (m_Character == null)
            return;
        m_AnimName = run.Read(Node.animName).stringValue;
        m_TimeScale = run.Read(Node.timeScale).floatValue;
        (m_AnimNameSeq, m_CurrentIdx, m_PlayCount) = ([.. Node.animNameSeq], 0, 0);
        // Read once per activation, so the random count stays fixed while the animation repeats.
        if (Node.playMode == CharacterAnimNode.PlayMode.PlayNTimes)
            m_TotalPlayCount = run.Read(Node.playCount).randIntValue;
        if (Node.playMode == CharacterAnimNode.PlayMode.LoopForSeconds)
            m_EndPlayTime = Runtime.Clock.UtcDate.AddSeconds(run.Read(Node.playTime).randFloatValue);
        // Subscribes before the first animation starts, so that its earliest events can be heard
        // if the figure is already loaded.
        TrySetSpineEvent();
        if (Node.playMode != CharacterAnimNode.PlayMode.PlaySequence)
            StartAnim(m_AnimName);
        else if (m_AnimNameSeq.Length > 0)
            StartAnim(m_AnimNameSeq[0]);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene run)
    {
        // Publishes the sound that OnActivate started, on the first step. The bound value is null
        // if no sound was started.
        if (!m_HasSetBinding)
            run.SetRuntimeBinding(Node.sfxBindingName, new BindingValue(m_SfxInstance));
        m_HasSetBinding = true;
        TrySetSpineEvent();
        // The order matters, because PlayNext advances the counters and starts an animation. It
        // runs only if there is no error, the mode is not over and the current animation has
        // ended.
        if (m_Character != null && !m_Character.WasOverrideAnimationError() && !IsOver()
            && (!m_Character.IsOverrideAnimationDone() || PlayNext()))
            return NodeStepResult.Busy;
        m_Events.StopListening();
        return Finish(run);
    }

    /// <summary>
    /// Tells whether to finish without waiting for the animation's end. StartLoopAndContinue does
    /// so on the first step, and LoopForSeconds once its time is up, even in the middle of a pass.
    /// </summary>
    private bool IsOver() => Node.playMode switch
    {
        CharacterAnimNode.PlayMode.StartLoopAndContinue => true,
        CharacterAnimNode.PlayMode.LoopForSeconds => Runtime.Clock.UtcDate > m_EndPlayTime,
        _ => false,
    };

    /// <returns>False when everything has been played.</returns>
    private bool PlayNext()
    {
        switch (Node.playMode)
        {
            case CharacterAnimNode.PlayMode.PlayOnce:
                return false;
            case CharacterAnimNode.PlayMode.PlayNTimes:
                // Counts finished passes. With a total of 3, the first two ends give 1 and 2 and
                // restart the animation; the third gives 3 and stops. A total of 0 still plays
                // once, as OnActivate has already started it.
                if (++m_PlayCount >= m_TotalPlayCount)
                    return false;
                StartAnim(m_AnimName);
                return true;
            case CharacterAnimNode.PlayMode.LoopForSeconds:
                StartAnim(m_AnimName);
                return true;
            case CharacterAnimNode.PlayMode.PlaySequence:
                // Moves on before the check, since index 0 was played by OnActivate.
                if (++m_CurrentIdx >= m_AnimNameSeq.Length)
                    return false;
                StartAnim(m_AnimNameSeq[m_CurrentIdx]);
                return true;
            default:
                DebugUtils.LogError("unknown play mode!");
                return false;
        }
    }

    /// <summary>
    /// Needs a character; both callers make sure there is one.
    /// </summary>
    private void StartAnim(string name)
    {
        // Loops only for StartLoopAndContinue. The other repeating modes play single passes, so
        // that PlayNext gets a chance to decide after each.
        m_Character!.PlayOverrideAnimation(
            name, m_TimeScale, Node.playMode == CharacterAnimNode.PlayMode.StartLoopAndContinue, Node.silentFail,
            Node.dontMix);
        if (Node.playFacing != CharacterAnimNode.Facing.Unchanged)
            m_Character.SetFlipX(Node.playFacing == CharacterAnimNode.Facing.Left);
        var run = m_RuntimeMapCutscene!;
        // An endless sound keeps playing by itself.
        if (run.ReadOrNull(Node.animSfxEvent)?.fmodEventRefValue is not { Length: > 0 } sound
            || m_SfxInstance is { IsOneShot: false } playing && playing.IsPlaying())
            return;
        m_SfxInstance = AudioManager.Instance.PlaySound(sound, obj: m_Character.SceneObject);
        // The lambda reads the field when it runs, so it stops the sound started last.
        run.AddCleanupAction(() => m_SfxInstance?.Stop(SoundFadeOut));
    }

    /// <summary>Subscribes to the figure's events. Retried until the figure is loaded.</summary>
    private void TrySetSpineEvent()
    {
        // Does nothing once the events are no longer waiting, which makes the call from every step
        // harmless.
        if (!m_Events.IsWaiting || m_Character == null)
            return;
        var figure = m_Character.SceneObject.FindBelow<SkeletonAnimation>();
        if (figure != null && figure.State is { } state)
            m_Events.Listen(m_RuntimeMapCutscene!, this, state);
    }
}
