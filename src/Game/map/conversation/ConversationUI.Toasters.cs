/*
 * Shows quest cards one at a time and keeps the others in a queue. AddToaster shows a card at once
 * if none is open, and UpdateToasters, run from Frame, takes the next from the queue when the open
 * one is done. The closing of the text box also depends on IsShowingToaster, as it waits for the
 * open card.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Cards that announce new quests, one after the other.</remarks>
public sealed partial class ConversationUI
{
    [Authored] internal SceneObject m_ToasterRoot;
    [Authored] internal SceneObject m_ToasterPrefab;

    private readonly Queue<QueuedToaster> m_ToasterQueue = new();
    private ConversationUIToaster? m_ActiveToaster;

    /// <summary>True when the text box is hidden but its callback waits for the card to close.</summary>
    private bool m_BlockOutroTransitionEndForToaster;

    public bool IsShowingToaster =>
        m_ActiveToaster != null && m_ActiveToaster.CurrentState != ConversationUIToaster.State.DONE;

    public void AddToaster(AssetPath iconPath, string titleText, string descriptionText)
    {
        // No card opens while the box is closing; one that UpdateToasters has just dequeued is
        // dropped here too.
        if (m_Transition == Transition.Outro)
            return;
        var toaster = new QueuedToaster(iconPath, titleText, descriptionText);
        if (IsShowingToaster)
            m_ToasterQueue.Enqueue(toaster);
        else
            Show(toaster);
    }

    public void DismissToaster()
    {
        if (m_ActiveToaster != null)
            m_ActiveToaster.Dismiss();
    }

    private void UpdateToasters()
    {
        if (IsShowingToaster)
            return;
        // Without an active card IsShowingToaster is false, so AddToaster shows the dequeued card
        // instead of putting it back at the end of the queue.
        m_ActiveToaster = null;
        if (m_ToasterQueue.TryDequeue(out var next))
            AddToaster(next.iconPath, next.titleText, next.descriptionText);
    }

    private void Show(QueuedToaster toaster)
    {
        var card = m_ToasterPrefab.CopyUnder(m_ToasterRoot);
        m_ActiveToaster = card.GetComponent<ConversationUIToaster>();
        // A prefab without the component leaves no active card, so the next frame goes on with the
        // queue.
        if (m_ActiveToaster == null)
        {
            card.Destroy();
            return;
        }
        m_ActiveToaster.Populate(toaster.iconPath, toaster.titleText, toaster.descriptionText);
        // The next cards stay in the queue.
        if (m_ToasterQueue.Count > 0)
            m_ActiveToaster.Dismiss();
    }

    private readonly record struct QueuedToaster(AssetPath iconPath, string titleText, string descriptionText);
}
