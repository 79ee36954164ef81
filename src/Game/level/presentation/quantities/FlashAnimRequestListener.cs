/*
 * Turns requests for supplies into queued animations. While enabled, the component is registered
 * as request listener on an entity obtained through a publisher, and the queue has its own
 * listeners attached. Each request is matched against the authored entries by supply, request
 * state and the player's level of that supply, and the matches go to the queue.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animation for each dish that is ordered or served.</summary>
public sealed class FlashAnimRequestListener : Component, IRequestListener
{
    [Authored] internal FlashAnims[] m_FlashAnims = [];

    private string m_CurrentAnimationLabel = "";
    private GameContextPublisher? m_Publisher;

    public FlashAnims[] Anims => m_FlashAnims;

    public FlashAnimQueue Queue { get; } = new();

    /// <summary>Last requested label.</summary>
    public string CurrentAnimationLabel => m_CurrentAnimationLabel;

    public void OnRequest(GameEntity entity, RequestState requestState)
    {
        // Requests without a supply config, or for a supply with no level found, are ignored.
        if (entity is not { hasSupply: true, supply.config: { } supply }
            || PlayerDataController.Instance.GetSupplyLevelByIdAndLevel(supply.id, -1, allowAlternate: true)
                is not { } level)
            return;
        foreach (var entry in m_FlashAnims)
        {
            // An entry for supply 7, level 2 is used only while the player's level of supply 7 is
            // 2. The loop does not stop at a match, so several fitting entries are queued in array
            // order.
            if (entry.supplyId != supply.id || entry.requestState != requestState || entry.upgradeLevel != level.level
                || entry.controller == null || string.IsNullOrEmpty(entry.flashAnimLabel))
                continue;
            m_CurrentAnimationLabel = entry.flashAnimLabel;
            Queue.Enqueue(entry.controller, entry.flashAnimLabel);
        }
    }

    protected override void Enabled()
    {
        Queue.AddListeners();
        // Created once and kept when disabled, so that Disabled can look up the same publisher to
        // unregister.
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasRequestListener)
            listener.AddRequestListener(this);
    }

    protected override void Disabled()
    {
        Queue.RemoveListeners();
        if (m_Publisher?.Get() is { hasRequestListener: true } listener)
            listener.RemoveRequestListener(this);
    }

    public sealed class FlashAnims
    {
        public RequestState requestState;
        public int supplyId;
        public int upgradeLevel;
        public string flashAnimLabel = "";
        public FlashAnimController? controller;
    }
}
