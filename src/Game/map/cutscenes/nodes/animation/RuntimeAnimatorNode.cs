using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeAnimatorNode(AnimatorNode node) : RuntimeBaseNode<AnimatorNode>(node)
{
    private RuntimeMapCutscene? m_Run;
    private Animator? animator;
    private bool addedAnimator;
    private AnimatorEventHandler? animatorEventHandler;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_Run = runtimeMapCutscene;
        var thing = runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true)?.gameObjectValue;
        if (thing == null)
            return;
        animator = thing.GetComponent<Animator>();
        addedAnimator = animator == null;
        if (animator == null)
            animator = thing.AddComponent<Animator>();
        if (Node.animatorController != null)
            animator.Data = Node.animatorController;
        var name = runtimeMapCutscene.Read(Node.animName).stringValue;
        if (name.Length > 0)
        {
            animator.Rebind();
            animator.Play(name);
        }
        runtimeMapCutscene.AddCleanupAction(Leave);
        if (Node.outputEvents.Length == 0)
            return;
        animatorEventHandler = thing.GetComponent<AnimatorEventHandler>();
        if (animatorEventHandler != null)
            animatorEventHandler.AnimatorEvt += OnAnimatorEvent;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (animator != null && animator.IsOn && animator.CurrentState() is { Length: > 0 }
            && animator.GetNormalisedTime() < 1)
            return NodeStepResult.Busy;
        Leave();
        return Finish(runtimeMapCutscene);
    }

    private void Leave()
    {
        if (addedAnimator && animator != null)
            animator.Destroy();
        if (animatorEventHandler != null)
            animatorEventHandler.AnimatorEvt -= OnAnimatorEvent;
        (animator, animatorEventHandler) = (null, null);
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
