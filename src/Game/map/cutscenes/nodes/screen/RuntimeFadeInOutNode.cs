/*
 * Fades an object by adding a FadeInOut component to it on activation, along with a sound. The
 * component's callback sets m_IsDone, and OnStep reports Busy until then. Without an object the
 * node counts as done at once and plays no sound.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFadeInOutNode(FadeInOutNode node) : RuntimeBaseNode<FadeInOutNode>(node)
{
    private readonly NodeSound m_Sound = new(node.sfxEvent, node.sfxBindingName);
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        // Reset before FadeTo, because a callback that runs during that call would otherwise be
        // undone and the node would stay busy.
        m_IsDone = false;
        var obj = runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true)?.gameObjectValue;
        if (obj == null)
        {
            m_IsDone = true;
            return;
        }
        FadeTo(runtimeMapCutscene, obj);
        m_Sound.Start(runtimeMapCutscene, obj);
        m_Sound.Bind(runtimeMapCutscene);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDone ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;

    private void FadeTo(RuntimeMapCutscene run, SceneObject obj)
    {
        // Removes the fade left by an earlier node, so that the old and new ones don't both act on
        // the object.
        var before = obj.GetComponent<FadeInOut>();
        if (before != null)
            before.DestroySelf();
        var fade = obj.AddComponent<FadeInOut>();
        var (isIn, withChildren, isHalf) = (Is(Node.fadeIn), Is(Node.includeChildren), Is(Node.halfTransparent));
        if (Is(Node.instantChange))
            fade.InstantChage(isIn, withChildren, () => m_IsDone = true, isHalf);
        else
            fade.Init(isIn, run.Read(Node.time).floatValue, withChildren, () => m_IsDone = true, isHalf);

        bool Is(NodeParam param) => run.Read(param).boolValue;
    }
}
