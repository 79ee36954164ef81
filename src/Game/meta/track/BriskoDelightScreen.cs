/*
 * Fills the tasting board with one node per reward plus a final one, and keeps them in step with
 * the manager behind Board. Started builds the nodes, then UpdateBriskoDelightRewardNode sets
 * their states, the subtitle and the speech id; the walk-in and the scrolling come later because
 * they use those results. Afterwards the manager's events drive the screen: a collected reward
 * refreshes the nodes, and the end of a reward show may unlock closing by a click anywhere.
 * Handlers are added and removed in pairs, Created with Destroyed and Enabled with Disabled.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Otis's tasting board: a row of rewards for levels won, and one for collecting them all.</summary>
public sealed class BriskoDelightScreen : Component
{
    /// <summary>Maximum number of rewards without scrolling.</summary>
    public const int kRewardNodeNoScrollCount = 6;

    /// <summary>
    /// Used both for the distance between nodes and for the width of the scrolled content, so the
    /// two agree.
    /// </summary>
    private const float Gap = 17;
    private const string Texts = "BriskoDelight:BriskoDelightScreen:";

    [Authored] internal AnimatedModal m_BriskoDelightScreenAnimatedModal;
    [Authored] internal SceneObject m_BriskoDelightRewardNodePrefab;
    [Authored] internal CanvasTransform m_BriskoDelightRewardBarRoot;
    [Authored] internal ScrollView m_BriskoDelightRewardNodeScrollArea;
    [Authored] internal Label m_BriskoDelightRewardProgressSubtitle;

    /// <summary>Background of the rewards.</summary>
    [Authored] internal SceneObject? m_Chalkboard;
    [Authored] internal Transform? m_ChalkboardStretchAnchor;

    [Authored] internal BriskoDelightProgressBar m_BriskoDelightProgressBar = new();
    [Authored] internal SceneObject m_BarNotchPrefab;

    /// <summary>Wins needed for each reward, counted from the first.</summary>
    [Authored] internal int[] m_WinsPerReward = [];
    [Authored] internal PimsyWalkInSequence m_PimsyWalkInSequence = new();
    [Authored] internal BriskoDelightRewardNode m_BriskoDelightMetaReward;
    [Authored] internal SceneObject m_BriskoDelightMetaRewardToolTip;

    /// <summary>Button that covers the whole screen.</summary>
    [Authored] internal SceneObject? m_CloseAnywhere;

    private readonly List<BriskoDelightRewardNode> m_RewardNodes = [];
    private string m_LocId = "";
    /// <summary>
    /// Counts the row's nodes only, without the last reward. Each refresh counts again from zero,
    /// and AutoCloseBriskoDelightScreen reads the result later.
    /// </summary>
    private int m_CollectedRewardsCount;

    private static BriskoDelightManager Board => BriskoDelightManager.Instance;

    public void OnCloseButtonPressed()
    {
        m_BriskoDelightScreenAnimatedModal.Hide();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_2");
    }

    protected override void Created() => BriskoDelightManager.OnRewardCollected += UpdateBriskoDelightRewardNode;

    protected override void Enabled()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: true);
        BriskoDelightManager.OnRewardShowCompleted += AutoCloseBriskoDelightScreen;
    }

    protected override void Started()
    {
        InitializePimsy();
        InitializeNodes();
        UpdateBriskoDelightRewardNode();
        var bar = m_BriskoDelightProgressBar;
        Board.ShowProgressBar(bar.m_Bar, bar.m_BarMask, bar.m_Fill, showBarNotch: true, m_BarNotchPrefab);
        // Comes after ShowProgressBar, because it adds to the mask's present size instead of
        // setting it. A second call would lengthen the bar again.
        ShowWinsSinceLastReward();
        m_PimsyWalkInSequence.Play(m_LocId);
        if (m_BriskoDelightRewardNodeScrollArea.IsEnabled)
            ScrollToCurrentNode(m_BriskoDelightRewardNodeScrollArea);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_transition_1");
        if (MusicManager.Instance.CurrentMusicState != MusicManager.MusicState.MapGlobalStore)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
    }

    protected override void Disabled()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
        BriskoDelightManager.OnRewardShowCompleted -= AutoCloseBriskoDelightScreen;
    }

    protected override void Destroyed()
    {
        BriskoDelightManager.OnRewardCollected -= UpdateBriskoDelightRewardNode;
        MusicManager.Instance.PlayMusicState(MusicManager.Instance.PreviousMusicState);
    }

    /// <summary>Lengthens the bar towards the next reward, so that every win can be seen.</summary>
    private void ShowWinsSinceLastReward()
    {
        var (mask, fill) = (m_BriskoDelightProgressBar.m_BarMask, m_BriskoDelightProgressBar.m_Fill);
        var reached = Board.GetReachedRewardCount();
        if (mask == null || fill == null || reached >= m_WinsPerReward.Length)
            return;
        // Thresholds are cumulative, so the step is a difference. With thresholds 5, 12 and 20,
        // one reward reached and 3 wins to go, the step is 7 and the share 1 − 3/7, about 0.57. On
        // a fill 300 wide each reward owns 100, so the mask grows by about 57.
        var needed = m_WinsPerReward[reached] - (reached > 0 ? m_WinsPerReward[reached - 1] : 0);
        var share = Math.Clamp(1 - (float)Board.GetLevelRemainingForNextMilestone() / needed, 0, 1);
        mask.Size += new Vector2(fill.Rect.Width * share / m_WinsPerReward.Length, 0);
    }

    /// <summary>Dresses Nell in the player's choice of clothes.</summary>
    private void InitializePimsy()
    {
        var nell = m_PimsyWalkInSequence.m_Pimsy;
        var equips = nell == null ? null : nell.SceneObject.GetComponent<ManualAvatarEquipsComponent>();
        if (equips == null)
            return;
        equips.Initialize();
        AvatarEquipManager.Instance.DressOther(equips.SceneObject);
    }

    private void InitializeNodes()
    {
        var rewards = Board.GetBriskoDelightMilestoneRewards();
        m_BriskoDelightRewardNodeScrollArea.IsEnabled = rewards.Length > kRewardNodeNoScrollCount;
        foreach (var (i, reward) in rewards.Index())
        {
            var made = m_BriskoDelightRewardNodePrefab.CopyUnder(m_BriskoDelightRewardBarRoot.SceneObject);
            made.IsActive = true;
            var node = made.GetComponent<BriskoDelightRewardNode>()!;
            node.RewardIndex = i;
            var way = node.NodeRect.Width + Gap;
            // Centres the row on the root's origin: three nodes 100 wide stand 117 apart, at −117,
            // 0 and 117.
            made.Transform.LocalPosition = new Vector3((i - (rewards.Length - 1) / 2f) * way, 0, 0);
            node.Initialize(reward);
            m_RewardNodes.Add(node);
        }
        if (m_BriskoDelightRewardNodeScrollArea.IsEnabled)
        {
            // Gaps lie only between nodes, so eight nodes 100 wide need 800 + 7 × 17 = 919.
            // ScrollToCurrentNode relies on this width to find the ends of the row.
            var width = m_RewardNodes.Sum(static node => node.NodeRect.Width) + (rewards.Length - 1) * Gap;
            m_BriskoDelightRewardBarRoot.Size = m_BriskoDelightRewardBarRoot.Size with { X = width };
        }
        if (Board.GetBriskoDelightMetaReward() is not { } last)
            return;
        // Takes the index after the row's last one, which is also the number
        // CollectBriskoDelightRewardRequest expects for the last reward.
        m_BriskoDelightMetaReward.RewardIndex = rewards.Length;
        m_BriskoDelightMetaReward.Initialize(last);
    }

    private void UpdateBriskoDelightRewardNode()
    {
        // The event can arrive after Created but before Started has made any nodes. An empty row
        // would also pass for fully reached, 0 of 0.
        if (m_RewardNodes.Count == 0)
            return;
        var (reached, ready) = (0, 0);
        m_CollectedRewardsCount = 0;
        foreach (var node in m_RewardNodes)
        {
            if (Board.GetIsNthRewardReadyForCollect(node.RewardIndex))
            {
                node.SetStateToReadyForCollect();
                (reached, ready) = (reached + 1, ready + 1);
            }
            else if (Board.GetIsNthRewardCollected(node.RewardIndex))
            {
                node.SetStateToCollected();
                (reached, m_CollectedRewardsCount) = (reached + 1, m_CollectedRewardsCount + 1);
            }
        }
        ShareClaimButton();
        var texts = StringManager.Instance;
        var areAllReached = reached == m_RewardNodes.Count;
        // Either a node is ready, or the whole row is reached and the last reward is still
        // uncollected. With six nodes collected and the last reward open, ready is 0 but this is
        // true.
        var isAnyReady = ready > 0 || areAllReached && !Board.GetBriskoDelightMetaRewardCollected();
        m_BriskoDelightRewardProgressSubtitle.Text = isAnyReady
            ? texts.GetString(Texts + "RewardReadySubtitle")
            : areAllReached
                ? texts.GetString(
                    Texts + "CompletedAllMilestoneSubtitle",
                    [TimeFormatUtils.TextFormatTimeUntil(Board.GetSecondsUntilNext())])
                : texts.GetString(Texts + "RewardProgressSubtitle", Board.GetLevelRemainingForNextMilestone());
        // The count of reached nodes doubles as the index of the next one, which relies on rewards
        // being reached in row order: with nodes 0 to 2 reached, node 3 gets the play button. The
        // first branch keeps the index inside the list.
        if (areAllReached)
            UpdateMetaReward();
        // First comes what is ready. Its button is beside this one.
        else if (ready == 0)
            m_RewardNodes[reached].EnablePlayButton();
        m_LocId = Texts + "PimsySpeechBubble:" + (isAnyReady ? "ItemTitle1" : areAllReached ? "ItemTitle3" : "ItemTitle2");
        var words = m_PimsyWalkInSequence.m_LocalizedText;
        if (words != null)
            words.Localize(m_LocId);
    }

    /// <summary>One click collects everything that is ready, so there is only one button for it.</summary>
    private void ShareClaimButton()
    {
        var ready = m_RewardNodes.FindAll(static node => Board.GetIsNthRewardReadyForCollect(node.RewardIndex));
        if (ready.Count < 2)
            return;
        // The first ready node receives the last one, the others null. With nodes 1, 2 and 3
        // ready, node 1 gets node 3, and nodes 2 and 3 get null.
        foreach (var node in ready)
            node.ShareClaimButton(node == ready[0] ? ready[^1] : null);
    }

    /// <summary>Updates the last reward, which requires all others to be collected.</summary>
    private void UpdateMetaReward()
    {
        if (!Board.GetBriskoDelightMetaRewardCollected())
        {
            // This method runs as soon as all nodes are reached, but the last reward opens only
            // when all of them are collected too.
            if (m_CollectedRewardsCount == m_RewardNodes.Count)
                m_BriskoDelightMetaReward.SetStateToReadyForCollect();
            return;
        }
        m_BriskoDelightMetaReward.SetStateToCollected();
        GameObjectUtils.LazySetActive(m_BriskoDelightMetaRewardToolTip, false);
        BriskoDelightManager.hasExpired |= m_CollectedRewardsCount == m_RewardNodes.Count;
    }

    private void ScrollToCurrentNode(ScrollView scroll)
    {
        // Looks for the first node still to be won. If all are ready or collected there is none,
        // and the view stays where it is.
        var next = m_RewardNodes.Find(static node =>
            !Board.GetIsNthRewardCollected(node.RewardIndex) && !node.GetIsReadyForCollect());
        if (next == null)
            return;
        // Near an end of the row, centring the node would pull the view past the content, so the
        // node is anchored off centre. With a view 600 wide, content 919 and a node at x = 409.5,
        // reach is 709.5 and the offset (709.5 − 459.5) / 300 × 0.5, about 0.42, which gives
        // anchor 0.92. A node at x = 58.5 has reach 358.5, less than 459.5, and stays at 0.5.
        var (half, content) = (scroll.Transform.Rect.Width / 2, m_BriskoDelightRewardBarRoot.Rect.Width / 2);
        var x = next.Transform.LocalPosition.X;
        var reach = half + MathF.Abs(x);
        var offset = content < reach ? (reach - content) / half * 0.5f * MathF.Sign(x) : 0;
        ScrollRectUtils.TweenToAnchor(scroll, next.Transform, 0.5f + offset, clamp: false);
    }

    /// <summary>
    /// When everything has been collected, the next click closes the screen, wherever it is. If the screen closed by
    /// itself, that click would hit the town.
    /// </summary>
    private void AutoCloseBriskoDelightScreen()
    {
        if (m_CollectedRewardsCount == m_RewardNodes.Count && Board.GetBriskoDelightMetaRewardCollected())
            GameObjectUtils.LazySetActive(m_CloseAnywhere, true);
    }
}
