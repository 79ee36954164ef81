/*
 * Fills the mini-game list and keeps a "coming soon" entry in it while no game is shown. Init must
 * come first, since the other methods work on the slot manager and prefabs it stores.
 * CreateInitialMiniGameSlot then adds the open games, and AddOrRemoveEventsAreComingSoonSlot
 * adjusts the extra entry to what the list holds at that moment.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Manages the slots of the mini-game list.</summary>
public class MiniGamesSlotController
{
    private ProgressModalSlotManager m_SlotManager = null!;
    private SceneObject m_MinigameSlotPrefab = null!, m_ComingSoonSlotPrefab = null!;
    /// <summary>
    /// Set while the entry is in the list. It prevents a second one and is the item needed to
    /// remove it again.
    /// </summary>
    private MiniGamesComingSoonSlotContent? m_MinigamesComingSoonSlotContent;

    public void Init(ProgressModalSlotManager slotManager, SceneObject minigameSlotPrefab, SceneObject comingSoonSlotPrefab) =>
        (m_SlotManager, m_MinigameSlotPrefab, m_ComingSoonSlotPrefab) =
            (slotManager, minigameSlotPrefab, comingSoonSlotPrefab);

    /// <summary>Adds the games that can be played now. They need no further announcement.</summary>
    public void CreateInitialMiniGameSlot()
    {
        foreach (var game in MiniGamesUtil.OpenGames)
        {
            m_SlotManager.AddOrUpdateSlotForContent(
                new MiniGamesSlotContent(game), m_MinigameSlotPrefab, transitionIfNew: false);
            ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MiniGames_Intro, game.instanceId, viewed: true);
        }
    }

    /// <returns>Whether the list shows the "coming soon" entry.</returns>
    public bool AddOrRemoveEventsAreComingSoonSlot()
    {
        var isEmpty = ShouldShowAreComingSoonSlot();
        if (isEmpty)
            AddEventsAreComingSoonSlot();
        else
            RemoveEventsAreComingSoonSlot();
        return isEmpty;
    }

    /// <summary>
    /// Slots that are on their way out do not count. If the only game is in its outro, the result
    /// is already true.
    /// </summary>
    public bool ShouldShowAreComingSoonSlot() => !Enumerable.Range(0, m_SlotManager.SlotCount)
        .Select(m_SlotManager.GetSlotWithIndex)
        .Any(slot => slot.transitionState != ProgressModalSlotManager.Slot.TransitionState.Outro
            && IsExpectedEventSlot(slot.view));

    public void AddEventsAreComingSoonSlot()
    {
        if (m_MinigamesComingSoonSlotContent is not null)
            return;
        m_MinigamesComingSoonSlotContent = new MiniGamesComingSoonSlotContent();
        m_SlotManager.AddOrUpdateSlotForContent(
            m_MinigamesComingSoonSlotContent, m_ComingSoonSlotPrefab, transitionIfNew: false);
    }

    public void RemoveEventsAreComingSoonSlot()
    {
        if (m_MinigamesComingSoonSlotContent is null)
            return;
        m_SlotManager.RemoveSlotForContentItem(m_MinigamesComingSoonSlotContent);
        m_MinigamesComingSoonSlotContent = null;
    }

    /// <summary>
    /// Must reject the "coming soon" entry itself, or that entry would cause its own removal at the
    /// next check. The cast gives null for views of other types.
    /// </summary>
    public virtual bool IsExpectedEventSlot(IProgressModalSlotView view) => Live.Exists(view as MiniGamesSlot);
}
