/*
 * Creates a scene object that plays a Flash animation and holds the cutscene until the animation
 * ends. OnActivate builds the object with Make and passes the data to OnLoaded, either directly
 * from the node or from the callback of an asynchronous load. Meanwhile m_IsLoading keeps OnStep
 * busy. Once the controller has ended, OnStep destroys the object if the node asks for it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFlashAnimNode(FlashAnimNode node) : RuntimeBaseNode<FlashAnimNode>(node)
{
    private readonly NodeSound m_Sound = new(node.animSfxEvent, node.sfxBindingName);
    private bool m_IsLoading;
    private SceneObject? m_GameObject;
    private FlashAnimController? m_Controller;
    private bool m_HasSetBinding;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var renderer = Make(runtimeMapCutscene);
        var made = renderer.SceneObject;
        (m_GameObject, m_Controller) = (made, null);
        if (Node.flashFile != null)
        {
            OnLoaded(runtimeMapCutscene, renderer, Node.flashFile);
            return;
        }
        if (string.IsNullOrEmpty(Node.flashFileAssetName))
        {
            DebugUtils.LogError($"both flashFile and FlashFileAssetName are empty in: {runtimeMapCutscene.mapCutscene} "
                + $"at {SceneNodeView.Describe(made)}");
            made.Destroy();
            return;
        }
        // Set before the call, so that a load that completes at once can still clear it.
        m_IsLoading = true;
        // Splits at the first colon only: "a:b:c" gives "a" and "b:c", and a name without a colon
        // is used whole.
        var names = Node.flashFileAssetName.Split(':', 2);
        var path = names.Length == 2 ? new AssetPath(names[0], names[1]) : new AssetPath(names[0]);
        DLCController.Instance.AssetLoader.LoadAsync<FlashAnimRTData>(path, (_, data) =>
        {
            m_IsLoading = false;
            // The cleanup action may have destroyed the object during the load, hence the check of
            // the renderer. After a failed load there is no controller, so OnStep stops waiting.
            if (data == null)
                DebugUtils.LogError($"failed to load flash data: {path.GetDisplayName()}");
            else if (renderer != null)
                OnLoaded(runtimeMapCutscene, renderer, data);
        });
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (m_GameObject != null)
        {
            // Bound before any waiting, so that other nodes can use the object while it loads or
            // plays.
            if (!m_HasSetBinding)
                runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(m_GameObject));
            m_HasSetBinding = true;
            m_Sound.Bind(runtimeMapCutscene);
            if (m_IsLoading || m_Controller != null && !m_Controller.IsEnded && m_GameObject.IsActiveInTree)
                return NodeStepResult.Busy;
            if (Node.deleteWhenDone)
                m_GameObject.Destroy();
        }
        return Finish(runtimeMapCutscene);
    }

    private FlashAnimRenderer Make(RuntimeMapCutscene run)
    {
        var made = SceneObject.Create(Node.bindingName.Length > 0 ? Node.bindingName : "RuntimeFlashAnimNode");
        var place = new Vector3(run.ReadOrNull(Node.worldPositionParam)?.vector2Value ?? default, 0);
        made.Transform.Position = place;
        var parent = run.ReadOrNull(Node.parentObjectParam)?.gameObjectValue;
        if (parent == null)
            parent = run.sceneRoot;
        if (parent != null)
            made.SetParent(parent);
        // Set again after parenting, because only now is there a parent for the position to be
        // relative to.
        if (Node.positionIsLocalSpace)
            made.Transform.LocalPosition = place;
        // Missing parameters mean scale 1 and no mirroring. Mirroring negates only X: scale 2
        // gives (-2, 2, 2).
        var scale = run.ReadOrNull(Node.scaleParam)?.floatValue ?? 1;
        var isMirrored = run.ReadOrNull(Node.flipXParam)?.boolValue ?? false;
        made.Transform.LocalScale = new Vector3(isMirrored ? -scale : scale, scale, scale);
        if (run.Read(Node.addSortingGroup).boolValue)
            made.AddComponent<SortingGroup>().SortingOrder = run.ReadOrNull(Node.sortingGroupOrder)?.intValue ?? 0;
        made.AddComponent<MeshRenderer>();
        var renderer = made.AddComponent<FlashAnimRenderer>();
        renderer.Init(forceUpdate: true);
        // An animation that should stay is kept only if the cutscene reaches its end, since nothing would remove it
        // otherwise.
        run.AddCleanupAction(() =>
        {
            if (Node.deleteWhenDone || run.runState == RuntimeMapCutscene.RunState.UserCancel)
                GameObjectUtils.SafeDestroy(made);
        });
        return renderer;
    }

    /// <summary>
    /// Shared by the direct and the asynchronous path. The sound starts here, so it begins with the
    /// animation and not while the data loads.
    /// </summary>
    private void OnLoaded(RuntimeMapCutscene run, FlashAnimRenderer renderer, FlashAnimRTData data)
    {
        renderer.Data = data;
        m_Controller = renderer.SceneObject.AddComponent<FlashAnimController>();
        m_Controller.TimeScale = Node.timeScale;
        m_Controller.PlaySequence(Node.labelSeq, Node.loop == FlashAnimNode.LoopType.LoopLast);
        m_Sound.Start(run, renderer.SceneObject);
    }
}
