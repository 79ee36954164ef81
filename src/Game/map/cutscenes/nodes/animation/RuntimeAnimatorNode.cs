/*
 * Plays an Animator state on a scene object and holds the cutscene at this node until it has run
 * through once. OnActivate finds or adds the Animator, starts the animation and subscribes to its
 * events. OnStep then polls the normalised time and finally calls Leave, which is also a cleanup
 * action, so a cutscene that ends early undoes the same things.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeAnimatorNode(AnimatorNode node) : RuntimeBaseNode<AnimatorNode>(node)
{
    private RuntimeMapCutscene? m_Run;
    private Animator? m_Animator;
    private bool m_AddedAnimator;
    private AnimatorEventHandler? m_AnimatorEventHandler;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_Run = runtimeMapCutscene;
        var thing = runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true)?.gameObjectValue;
        if (thing == null)
            return;
        m_Animator = thing.GetComponent<Animator>();
        // Remembered so that Leave destroys only an Animator added here, not one the object
        // already had.
        m_AddedAnimator = m_Animator == null;
        if (m_Animator == null)
            m_Animator = thing.AddComponent<Animator>();
        if (Node.animatorController != null)
            m_Animator.Data = Node.animatorController;
        var name = runtimeMapCutscene.Read(Node.animName).stringValue;
        if (name.Length > 0)
        {
            m_Animator.Rebind();
            m_Animator.Play(name);
        }
        runtimeMapCutscene.AddCleanupAction(Leave);
        if (Node.outputEvents.Length == 0)
            return;
        m_AnimatorEventHandler = thing.GetComponent<AnimatorEventHandler>();
        if (m_AnimatorEventHandler != null)
            m_AnimatorEventHandler.AnimatorEvt += OnAnimatorEvent;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        // An Animator that is missing, off or without a current state counts as finished, since
        // its time might never reach 1.
        if (m_Animator != null && m_Animator.IsOn && m_Animator.CurrentState() is { Length: > 0 }
            && m_Animator.GetNormalisedTime() < 1)
            return NodeStepResult.Busy;
        Leave();
        return Finish(runtimeMapCutscene);
    }

    private void Leave()
    {
        // Runs from OnStep and again as cleanup. Clearing the fields makes the second run do
        // nothing.
        if (m_AddedAnimator && m_Animator != null)
            m_Animator.Destroy();
        if (m_AnimatorEventHandler != null)
            m_AnimatorEventHandler.AnimatorEvt -= OnAnimatorEvent;
        (m_Animator, m_AnimatorEventHandler) = (null, null);
    }

    private void OnAnimatorEvent(string text)
    {
        for (var i = 0; i < Node.outputEvents.Length; i++)
        {
            if (Node.outputEvents[i] == text)
                m_Run!.FireOutput(this, i + 1);
        }
    }
}
