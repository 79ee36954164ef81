/*
 * Lends out message bubbles and creates them from a prefab when the object pool asks for one. Each
 * bubble knows its pool and returns itself in HideBubble, so borrowers need not give it back. A
 * separate set remembers the bubbles lent out, which lets a dismiss event hide them all.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bubbles of a screen, shared by its cells.</summary>
public sealed class MessageBubblePool : Component
{
    private const int VenueStoreBubblePoolMinSize = 2;
    private const int VenueStoreBubblePoolMaxSize = 5;

    [Authored] internal SceneObject m_BubblePrefab;
    [Authored] internal SceneObject m_BubbleParent;

    private readonly ObjectPool<MessageBubble> m_BubbleObjectPool = new();
    /// <summary>
    /// A set, because a reused bubble is handed out repeatedly. Entries stay after a bubble's
    /// return, so hidden ones are in it, too.
    /// </summary>
    private readonly HashSet<MessageBubble> m_AllBubbles = [];

    public MessageBubble? GetBubbleFromPool()
    {
        var bubble = m_BubbleObjectPool.Get();
        if (bubble != null)
            m_AllBubbles.Add(bubble);
        return bubble;
    }

    /// <summary>Bubbles beyond the pool's capacity stay hidden in the scene.</summary>
    public void PutBubbleBackInPool(MessageBubble bubble) => m_BubbleObjectPool.Put(bubble);

    public void HideActiveBubbles()
    {
        // HideBubble puts bubbles into the object pool but leaves this set unchanged, so the loop
        // can continue.
        foreach (var bubble in m_AllBubbles)
        {
            if (bubble != null)
                bubble.HideBubble();
        }
    }

    /// <summary>
    /// Set before Started gives the pool its capacity, so that it can already make bubbles then.
    /// </summary>
    protected override void Created() => m_BubbleObjectPool.Generator = MakeBubble;

    protected override void Enabled() =>
        GameEventManager.AddObserver<DismissAllMessageBubblesEvent>(OnDismissAllBubblesEvent);

    protected override void Started() =>
        m_BubbleObjectPool.SetCapacity(VenueStoreBubblePoolMinSize, VenueStoreBubblePoolMaxSize);

    protected override void Disabled() =>
        GameEventManager.RemoveObserver<DismissAllMessageBubblesEvent>(OnDismissAllBubblesEvent);

    private void OnDismissAllBubblesEvent(GameEvent e) => HideActiveBubbles();

    private MessageBubble MakeBubble()
    {
        var bubble = m_BubblePrefab.CopyUnder(m_BubbleParent).GetComponent<MessageBubble>()!;
        // Without this link, HideBubble would not return the bubble.
        bubble.BubblePool = this;
        return bubble;
    }
}
