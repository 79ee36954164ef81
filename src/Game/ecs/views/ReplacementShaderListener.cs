/*
 * Registers itself on a listener entity and passes each shader request on to its view, which does
 * the replacing. While a replacement is active it also follows the prefab pool, and it reapplies
 * the view late in each frame. Destroying it ends both the pool subscriptions and the
 * registration.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Applies replacement shaders requested by entities, including to objects taken from a pool in the meantime.
/// </summary>
public sealed partial class ReplacementShaderListener : Component, IReplacementShaderListener
{
    public ReplacementShaderView view = new();

    private GameEntity? m_Listener;

    /// <summary>Raised when any listener starts or stops replacing.</summary>
    [PerGame]
    public static partial event Action<ReplacementShaderListener, bool> OnReplaced;

    public void Initialize()
    {
        view.Initialize();
        AddListener(Contexts.sharedInstance.game);
    }

    public void AddListener(GameContext context)
    {
        // An enabled listener entity is reused; a new one is created if there is none or the old
        // one is no longer enabled.
        if (m_Listener is not { isEnabled: true })
            m_Listener = context.CreateEntity();
        m_Listener.AddReplacementShaderListener(this);
    }

    public void RemoveListener()
    {
        if (m_Listener is { hasReplacementShaderListener: true })
            m_Listener.RemoveReplacementShaderListener(this);
    }

    public void OnReplacementShader(
        GameEntity entity, bool beginningElseEnding, Transform[] includedRoots, Transform[] excludedRoots,
        bool includingAllRoots)
    {
        view.SetEnabled(beginningElseEnding, includedRoots, excludedRoots, includingAllRoots);
        FollowPools(beginningElseEnding);
        // Raised last, so handlers find the view and the pool subscriptions already switched.
        InvokeUtils.ProtectedInvoke(OnReplacedListeners, this, beginningElseEnding);
    }

    protected override void Started() => Initialize();

    protected override void LateFrame() => view.Reapply();

    protected override void Destroyed()
    {
        // The pool's events are static and would otherwise keep calling this destroyed component.
        FollowPools(false);
        RemoveListener();
    }

    private void FollowPools(bool follows)
    {
        // Unsubscribing first is harmless when not subscribed and keeps two starts in a row from
        // handling each object twice.
        PrefabPool.OnGet -= UpdateObject;
        PrefabPool.BeforePut -= RevertObject;
        if (!follows)
            return;
        PrefabPool.OnGet += UpdateObject;
        PrefabPool.BeforePut += RevertObject;
    }

    public void UpdateObject(SceneObject clone) => view.SetEnabled(true, clone.Transform);

    /// <summary>
    /// Runs before the object goes back, so it does not carry the replacement into the pool.
    /// </summary>
    private void RevertObject(SceneObject clone) => view.SetEnabled(false, clone.Transform);
}
