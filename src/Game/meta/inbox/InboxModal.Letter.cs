/*
 * Shows the selected message beside the list and handles its reward, its timer and its marking as
 * read. Open resets the shared controls, then hands over to ShowGift or ShowPlainLetter, which
 * turn on what fits the cell. Collecting runs from OnCollectButton through InboxManager to
 * OnCollected, which moves on to another letter or leaves for the map. Replies arrive later, when
 * the modal may be gone or another letter selected, so callbacks test both before they touch the
 * controls. m_TapAbsorber blocks input meanwhile, and also holds back removal on expiry.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Selected message with its contents.</remarks>
public sealed partial class InboxModal
{
    private const string TimePlaceholder = "${TIME}";
    private const string InboxTag = "inbox";

    /// <summary>
    /// A letter that has opened by itself counts as read after this time, because the player may be on the way to another.
    /// </summary>
    private const float SecondsToNotice = 0.6f;

    [Authored] internal SceneObject m_LetterContainer = null!;
    [Authored] internal Label m_LetterHeader = null!;
    [Authored] internal Label m_LetterBody = null!;
    [Authored] internal Label m_LetterSender = null!;
    [Authored] internal Label m_DeepLinkActionText = null!;
    [Authored] internal SceneObject m_DeepLinkButton = null!;
    [Authored] internal SceneObject m_RewardsContainer = null!;
    [Authored] internal SceneObject m_CollectingContainer = null!;
    [Authored] internal SceneObject m_CollectedContainer = null!;
    [Authored] internal SceneObject m_CollectButton = null!;

    /// <summary>Button that plays the video ad.</summary>
    [Authored] internal SceneObject m_WatchButton = null!;

    /// <summary>Shown instead when there is no video today.</summary>
    [Authored] internal SceneObject m_LaterContainer = null!;
    [Authored] internal SceneObject m_DeleteButton = null!;
    [Authored] internal ItemDisplay[] m_RewardIcons = [];
    [Authored] internal CanvasTransform m_ItemsContainer = null!;
    [Authored] internal Label m_ExpirationTimer = null!;

    /// <summary>
    /// Server time in milliseconds of the last timer update. Open sets it to 0, so that a new
    /// letter gets its time on the next frame instead of up to a second later.
    /// </summary>
    private long m_PreviousUpdateTime;

    /// <summary>Id of the ad's reward; −1 for other messages, and until it is known.</summary>
    private int m_RewardId = -1;

    /// <summary>
    /// Icons in use, counted from the front of m_RewardIcons, and so also the index of the next
    /// free one.
    /// </summary>
    private int m_NumIcons;

    /// <summary>
    /// Populate opens the first letter through here too, so that one counts as chosen and is marked
    /// as read without delay.
    /// </summary>
    public void MessageTapped(InboxMessageCell? cell) => Open(cell, isChosen: true);

    /// <summary>Collects the reward or plays the ad.</summary>
    public void OnCollectButton()
    {
        var cell = m_SelectedCell;
        // With −1 the manager would take the ad for an ordinary message and send a collect
        // request.
        if (cell == null || cell.IsMailboxAd && m_RewardId == -1)
            return;
        m_CollectButton.IsActive = m_WatchButton.IsActive = false;
        m_CollectingContainer.IsActive = m_TapAbsorber.IsActive = true;
        AudioManager.Instance.PlaySound(BackSound);
        // False means an unknown id or a request that was not issued. The Exists test tells them
        // apart: a missing message counts as collected, one still listed as failed. Without a
        // list, null == false is false, so that is a failure too.
        if (!Inbox.CollectMessageRewards(
            cell.Message!.id, (succeeded, items) => OnCollected(cell, succeeded, items),
            cell.IsMailboxAd ? m_RewardId : -1))
            // A message that is gone was collected before, but the response was lost.
            OnCollected(cell, Inbox.Messages?.Exists(message => message.id == cell.Message.id) == false, null);
    }

    /// <summary>Marks the selected letter as collected, and lets the player go on while the reward is still shown.</summary>
    internal void ShowCollected()
    {
        // Acts only while a collection is under way. OnCollected still runs afterwards and opens
        // the next letter if this one is still selected.
        if (m_SelectedCell == null || !m_CollectingContainer.IsActive)
            return;
        m_CollectingContainer.IsActive = m_TapAbsorber.IsActive = false;
        m_CollectedContainer.IsActive = true;
        m_SelectedCell.MarkRead();
    }

    private void Open(InboxMessageCell? cell, bool isChosen)
    {
        if (cell == null || cell.Message is not { } message || cell.IsDeleting)
            return;
        if (m_SelectedCell != null)
            m_SelectedCell.Deselect();
        (m_SelectedCell, m_PreviousUpdateTime) = (cell, 0);
        cell.Select();
        m_TapALetter.IsActive = false;
        m_LetterContainer.IsActive = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/swish_multi");
        m_LetterHeader.Text = InboxMessageCell.Say(message, message.subject);
        m_LetterBody.Text = InboxMessageCell.Say(message, message.body);
        m_LetterSender.Text = cell.m_Sender.Text;
        m_DeepLinkActionText.Text = InboxMessageCell.Say(message, message.deepLinkAction);
        m_DeepLinkButton.IsActive = message.deepLink.Length > 0;
        // Everything that depends on the kind of letter goes off first, so that nothing stays from
        // the previous one; the two methods below only turn on what they need.
        m_DeleteButton.IsActive = m_WatchButton.IsActive = m_CollectButton.IsActive = false;
        m_CollectedContainer.IsActive = m_CollectingContainer.IsActive = false;
        m_LaterContainer.IsActive = cell.IsForLater;
        m_RewardsContainer.IsActive = cell.HasRewards;
        if (cell.HasRewards)
            ShowGift(cell, message);
        else
            ShowPlainLetter(cell, message, isChosen);
    }

    private void ShowPlainLetter(InboxMessageCell cell, Message message, bool isChosen)
    {
        // A letter with an action text gets no delete button.
        m_DeleteButton.IsActive = message.deepLinkAction.Length == 0;
        if (isChosen)
            MarkRead();
        else
            new Sequence().AppendInterval(SecondsToNotice).AppendCall(MarkRead).BoundTo(cell);

        void MarkRead()
        {
            // After the delay the player may have opened or deleted something else; this letter
            // then stays unread.
            if (m_SelectedCell != cell || cell.IsDeleting)
                return;
            cell.MarkRead();
            Inbox.MarkMessageRead(message.id);
        }
    }

    private void ShowGift(InboxMessageCell cell, Message message)
    {
        (m_RewardId, m_NumIcons) = (-1, 0);
        // Fill only turns icons on, so those of the previous letter have to be hidden here.
        Array.ForEach(m_RewardIcons, static icon => icon.SceneObject.IsActive = false);
        if (cell.IsMailboxAd)
            ShowClipReward(cell);
        else
            Array.ForEach(message.items, ShowItem);
        ShowReward(message.reward);
        CentreIcons();
        // An unread gift can't be deleted, and its link stays hidden until it is collected. A
        // video for another day counts as read, but shows neither the collected sign nor the
        // delete button.
        m_CollectedContainer.IsActive = m_DeleteButton.IsActive = cell.IsRead && !cell.IsForLater;
        if (cell.IsRead)
            return;
        m_DeepLinkButton.IsActive = false;
        m_CollectButton.IsActive = !cell.IsMailboxAd;
    }

    /// <summary>The button for the video comes with the reward, because it does nothing before.</summary>
    private void ShowClipReward(InboxMessageCell cell)
    {
        m_TapAbsorber.IsActive = true;
        InboxManager.GetAdRewardItemAsync(
            (item, rewardId, _) =>
            {
                if (!Live.Exists(this))
                    return;
                // Released before the selection is compared, since returning first would leave the
                // whole inbox blocked.
                m_TapAbsorber.IsActive = false;
                if (m_SelectedCell != cell)
                    return;
                m_RewardId = rewardId;
                Fill(item, item.GetAssetInfo(InboxTag) ?? item.GetAssetInfo(), item.quantity);
                // ShowGift may have centred the icons before this one arrived.
                CentreIcons();
                m_WatchButton.IsActive = !cell.IsRead;
            },
            () =>
            {
                if (!Live.Exists(this))
                    return;
                m_TapAbsorber.IsActive = false;
                // Without a reward there is nothing to offer, so the ad leaves the list.
                Delete(cell, tellsServer: false);
            });
    }

    private void ShowItem(ItemQuantity item)
    {
        // Icons beyond m_NumIcons may still hold items of an earlier letter and must not be
        // matched. Two entries with equal type and refId share one icon.
        foreach (var known in m_RewardIcons.Take(m_NumIcons))
        {
            if ((known.Item?.type, known.Item?.refId) != (item.type, item.refId))
                continue;
            known.Combine(item);
            return;
        }
        Fill(
            item,
            item.GetAssetInfo(InboxTag) ?? item.GetAssetInfo() ?? new AssetInfo("bundle_icons", "default_inbox_item"),
            item.quantity);
    }

    /// <summary>Shows the reward as a single item if it has its own picture.</summary>
    private void ShowReward(RewardForClient? reward)
    {
        if (reward is not { contents.Length: > 0 })
            return;
        if ((reward.GetIcon(InboxTag) ?? reward.GetIcon("default")) is { } own)
        {
            // The picture stands for the whole reward, but item and quantity come from the first
            // line of its contents.
            Fill(reward.contents[0].GetItemQuantity(), own, reward.contents[0].quantity);
            return;
        }
        // Stops at the first line below 1: with chances 1, 1, 0, 1 only the first two are
        // considered. Lines without an icon are left out.
        foreach (var line in reward.contents.TakeWhile(static line => line.percentChance >= 1))
        {
            var item = line.GetItemQuantity();
            if ((item.GetAssetInfo(InboxTag) ?? item.GetLargeIcon()) is { } icon)
                Fill(item, icon, line.quantity);
        }
    }

    private void Fill(ItemQuantity item, AssetInfo? icon, int quantity)
    {
        // Items beyond the number of icons are not shown.
        if (m_NumIcons >= m_RewardIcons.Length)
            return;
        var display = m_RewardIcons[m_NumIcons++];
        display.SceneObject.IsActive = true;
        display.Populate(item, icon, quantity, "", null, "x");
    }

    /// <summary>Places the first icon in the centre, and the others alternately on both sides.</summary>
    private void CentreIcons()
    {
        // An even number has its middle between the first two icons. With these at X 0 and 100 the
        // shift is (0 − 100) / 2 = −50, which centres the pair. When every icon is in use, the
        // container stays at 0.
        var isEven = m_NumIcons > 0 && m_NumIcons % 2 == 0 && m_NumIcons < m_RewardIcons.Length;
        var shift = isEven
            ? (m_RewardIcons[0].Transform.LocalPosition.X - m_RewardIcons[1].Transform.LocalPosition.X) / 2
            : 0;
        m_ItemsContainer.AnchoredPosition = m_ItemsContainer.AnchoredPosition with { X = shift };
    }

    private void UpdateTimer()
    {
        if (m_SelectedCell == null || m_SelectedCell.IsDeleting)
            return;
        // Gifts are kept until they are collected: the server always gives them the same time from now.
        GameObjectUtils.LazySetActive(
            m_ExpirationTimer.SceneObject.Parent, !m_SelectedCell.IsMailboxAd && !m_SelectedCell.HasRewards);
        var now = ServerTimeController.Instance.GetServerTimeMS();
        // An ad stops here. A gift does not: its label is hidden, but its expiry is still checked
        // below.
        if (m_SelectedCell.IsMailboxAd || now - m_PreviousUpdateTime < 1000)
            return;
        m_PreviousUpdateTime = now;
        // With 900 ms left the text is made for 0 seconds and the letter stays; at the next
        // update, at least a second later, the value is negative and the letter is removed.
        var left = m_SelectedCell.Message!.expires - now;
        m_ExpirationTimer.Text = StringManager.Instance.GetString("Inbox:Timer").Replace(
            TimePlaceholder, TimeFormatUtils.TextFormatTimeToTwoUnits((int)Math.Max(left / 1000, 0)));
        // Keeps the message while its reward is being collected.
        if (left < 1 && !m_TapAbsorber.IsActive)
            Delete(m_SelectedCell, tellsServer: false);
    }

    private void OnCollected(InboxMessageCell cell, bool succeeded, ItemQuantity[]? items)
    {
        if (!Live.Exists(this))
            return;
        // Another letter may be open by now.
        if (m_SelectedCell == cell)
            m_CollectingContainer.IsActive = m_TapAbsorber.IsActive = false;
        if (!succeeded)
        {
            // Only the letter still open gets its button back for another try; Open has already
            // set the controls for any other.
            if (m_SelectedCell == cell)
                (m_CollectButton.IsActive, m_WatchButton.IsActive) = (!cell.IsMailboxAd, cell.IsMailboxAd);
            return;
        }
        // Has to come before GoOn, which leaves the inbox only when all cells are collected, and
        // that requires them to be read.
        cell.MarkRead();
        // After an ad the items are null, so this goes straight to GoOn.
        foreach (var item in items ?? [])
        {
            if (item.type == AwardableItemType.SuperHelperChefSkin)
                SuperHelperChefUtil.SuperHelperChefSkinPurchased(item.refId);
            else if (item.type == AwardableItemType.SecretMenu)
                DashboardManager.Instance.GetDashboardData(null, force: true);
            else if (item.type == AwardableItemType.MapItem && MapManager.GetMapItemFromId(item.refId)?.mapItemGroup is { } group)
            {
                // Closes the inbox, so no next letter is opened.
                ShowInTown(group.id, item.refId);
                return;
            }
        }
        GoOn(cell);
    }

    private void ShowInTown(int groupId, int itemId)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.InboxModalCollectShowMapItem;
        // The map is moved only once the modal's scene has been popped. The queue is paused before
        // the selection begins and released in its callback, with the same source.
        Leave(() =>
        {
            if (MapContentQueue.InstanceExists)
                MapContentQueue.Instance!.Pause(source);
            MapSceneManager.Instance.BeginMapGroupSelection(
                groupId, itemId, 0, refreshQuestsOnSuccess: true, GroupTransition.TransitionSpeed.Full, _ =>
                {
                    // Checked again, because the queue may have gone while the map was moving.
                    if (MapContentQueue.InstanceExists)
                        MapContentQueue.Instance!.Unpause(source);
                });
        });
    }
}
