using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Has room for requests of modal scenes. Nobody makes any yet.</summary>
public sealed class ModalSceneController : AService<ModalSceneController>
{
    private readonly Queue<ModalRequest> m_RequestQueue = new();
    private readonly Stack<ActiveModal> m_ActiveModals = new();

    /// <summary>Gets itself handed, to call itself again.</summary>
    public delegate void RecursiveFunc(RecursiveFunc self);

    public override void ServiceUpdate() { }

    public override string ToString() => $"{m_RequestQueue.Count} requests, {m_ActiveModals.Count} modals";

    public sealed record ModalRequest(AssetPath path, Action<Scene>? successCallback, Action<AssetPath>? failCallback);

    public sealed class ActiveModal;
}
