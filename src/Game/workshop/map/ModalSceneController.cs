using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Placeholder for requests of modal scenes. Not used yet.</summary>
public sealed class ModalSceneController : AService<ModalSceneController>
{
    private readonly Queue<ModalRequest> m_RequestQueue = new();
    private readonly Stack<ActiveModal> m_ActiveModals = new();

    /// <summary>Receives itself as parameter, for recursion.</summary>
    public delegate void RecursiveFunc(RecursiveFunc self);

    public override void ServiceUpdate() { }

    public override string ToString() => $"{m_RequestQueue.Count} requests, {m_ActiveModals.Count} modals";

    public sealed record ModalRequest(AssetPath path, Action<Scene>? successCallback, Action<AssetPath>? failCallback);

    public sealed class ActiveModal;
}
