/*
 * Shows one mini-game as a card and lets the player start it, read its rules or look at its
 * prizes. SetContent stores the entry and fills the card through Refresh; after that, Frame
 * updates only the remaining time. The handlers take the game from Minigame, which is null until
 * content has been set, so each checks it first. The card listens for MiniGamesRemoved from
 * Started until Destroyed and has its own slot removed when its game is among those removed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Card of a mini-game: description, progress and start button.</summary>
public sealed class MiniGamesSlot : Component, IProgressModalSlotView
{
    private const string PriceGap = "  ";

    [Authored] internal CanvasTransform m_RootTransform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal SceneObject m_SlotBG_Normal = null!;
    [Authored] internal AsyncImageLAF m_MinigameIcon = null!;
    [Authored] internal AsyncImageLAF m_MinigameCard = null!;
    [Authored] internal AsyncImageLAF[] m_MinigameCompleteRewardIcon = [];
    [Authored] internal Label[] m_RewardAmounts = [];

    /// <summary>Mark rewards that the player has won.</summary>
    [Authored] internal List<SceneObject> m_RewardTicks = [];
    [Authored] internal Label m_MinigameName = null!;
    [Authored] internal Label m_MinigameDesc = null!;
    [Authored] internal Label m_ProgressText = null!;

    /// <summary>One for each win on the way to the prize.</summary>
    [Authored] internal MiniGameStep[] m_Steps = [];
    [Authored] internal Label m_StepsText = null!;
    [Authored] internal SceneObject m_TimerAnimRoot = null!;
    [Authored] internal Label m_TimeLeftText;
    [Authored] internal SceneObject m_MinigameCompleteParent = null!;
    [Authored] internal Label m_ChainCompletedMsg = null!;
    [Authored] internal InfoPopup m_InfoPopup = null!;
    [Authored] internal PriceDisplay m_BuyPrice = null!;
    [Authored] internal CanvasTransform m_BuyButton = null!;
    [Authored] internal CanvasTransform m_ActionButtonLarge = null!;
    [Authored] internal Colour m_DimmedColor = new(0.5f, 0.5f, 0.5f);
    [Authored] internal Colour m_BrightColor = Colour.White;

    private MiniGamesSlotContent? m_SlotContent;
    /// <summary>
    /// True from an accepted click until BuyAndLoad reports back. Further clicks are ignored
    /// meanwhile, so one play is not bought twice.
    /// </summary>
    private bool m_PurchasingPlay;

    public IProgressModalSlotContent? Content => m_SlotContent;

    public Vector2 SlotBounds => m_RootTransform.Rect.Size;

    /// <summary>
    /// Null until SetContent has accepted an entry.
    /// </summary>
    public MiniGame? Minigame => m_SlotContent?.MiniGame;

    private static StringManager Strings => StringManager.Instance;

    public static IProgressModalSlotContent GetProgressModalSlotContent(MiniGame miniGame) =>
        new MiniGamesSlotContent(miniGame);

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    public bool SetContent(IProgressModalSlotContent? content)
    {
        // Null and entries of another type are refused, and the card keeps its earlier content.
        if (content is not MiniGamesSlotContent slotContent)
            return false;
        m_SlotContent = slotContent;
        // An invalid game is still stored and accepted, but the texts and pictures are left as
        // they were.
        if (slotContent.MiniGame.IsValid())
            Refresh(slotContent.MiniGame);
        return true;
    }

    /// <summary>Enables the button again when the introduction is closed.</summary>
    public void OnPlayButtonClicked()
    {
        if (m_PurchasingPlay || Minigame is not { } game)
            return;
        // Set before BuyAndLoad, because a callback that ran at once would otherwise be
        // overwritten and the button would stay blocked.
        m_PurchasingPlay = true;
        MiniGamePlays.RememberWayBack();
        MiniGamePlays.BuyAndLoad(game, _ => m_PurchasingPlay = false);
    }

    public void OnInfoButtonClicked()
    {
        if (Minigame is not { } game)
            return;
        // The button works as a switch. A click in any state other than these two has no effect.
        if (m_InfoPopup.CurrentState == InfoPopup.State.Showing)
            m_InfoPopup.Dismiss();
        else if (m_InfoPopup.CurrentState == InfoPopup.State.Hidden)
            m_InfoPopup.Show(MiniGamePlays.DescribeRules(game));
    }

    /// <summary>
    /// The index is a position in m_MinigameCompleteRewardIcon. The popup is dismissed even when
    /// the card has no game yet.
    /// </summary>
    public void OnRewardIconTapped(int index)
    {
        // It would cover the bubble.
        m_InfoPopup.Dismiss();
        if (Minigame is { } game)
            MessageBubbles.ShowOver(
                m_MinigameCompleteRewardIcon[index].SceneObject,
                Strings.GetString(
                    "minigame:todolistcard:rewardtooltip", MiniGamesDataUtil.GetActualTarget(game.instanceId)));
    }

    protected override void Started() => GameEventManager.AddObserver<MiniGamesRemoved>(OnMiniGamesRemoved);

    protected override void Frame()
    {
        if (Minigame is not { } game)
            return;
        // The cast cuts a fraction toward zero, so -0.5 would still count as 0 and show the timer.
        // It is hidden from -1 on.
        var seconds = (int)game.GetTimeLeft(ServerTimeController.Instance.GetServerDateTime());
        GameObjectUtils.LazySetActive(m_TimerAnimRoot, seconds >= 0);
        if (seconds >= 0)
            m_TimeLeftText.Text = LTEventUtils.DescribeTimeLeft(seconds);
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<MiniGamesRemoved>(OnMiniGamesRemoved);

    /// <summary>
    /// Runs only when content is set. A score or win that changes later appears after the next
    /// SetContent.
    /// </summary>
    private void Refresh(MiniGame game)
    {
        // Used only for the description, which has the target as its argument.
        var target = MiniGamesUtil.GetTarget(game.instanceId);
        (m_SlotBG_Normal.IsActive, m_MinigameCompleteParent.IsActive) = (true, false);
        m_MinigameName.Text = Strings.GetString(game.miniGameNameLoc);
        m_MinigameDesc.Text = Strings.GetString(game.miniGameDescLoc, [target]);
        m_ChainCompletedMsg.Text = Strings.GetString($"minigame:todolistcard:completed{game.id}");
        m_MinigameIcon.SetSpriteAsync(game.GetAsset("eventicon"));
        m_MinigameCard.SetSpriteAsync(game.GetAsset("minigamecard"));
        // Without the target, which a win raises: the record may then be higher.
        m_ProgressText.Text = StringUtils.FormatNumber(MiniGamesUtil.GetBestScore(game.instanceId));
        MiniGameStep.ShowAll(m_Steps, game.instanceId);
        // From then on each play has a price.
        m_StepsText.Text = MiniGamesUtil.IsMiniGameCompleted(game.instanceId)
            ? Strings.GetString("minigame:card:forpoints")
            : MiniGamesUtil.DescribeMissingWins(game);
        ShowRewards(game);
        UpdateActionButton(game);
    }

    /// <summary>
    /// Icons, amounts and ticks belong together by index, so both other lists need an element for
    /// each icon that gets a prize.
    /// </summary>
    private void ShowRewards(MiniGame game)
    {
        var isWon = MiniGamesUtil.IsMiniGameCompleted(game.instanceId);
        // One reward can consist of several prizes, so they are put into one list, in order,
        // before places are assigned.
        var prizes = game.Reward.SelectMany(MiniGamesUtil.GetPrizes).ToArray();
        foreach (var (i, place) in m_MinigameCompleteRewardIcon.Index())
        {
            // With three places and two prizes, places 0 and 1 are filled and place 2 is hidden.
            // Prizes beyond the last place are not shown.
            place.SceneObject.IsActive = i < prizes.Length;
            if (i >= prizes.Length)
                continue;
            place.SetSpriteAsync(prizes[i].Icon);
            place.NewImageSlot.Colour = isWon ? m_DimmedColor : m_BrightColor;
            m_RewardTicks[i].IsActive = isWon;
            m_RewardAmounts[i].Text = StringUtils.FormatNumber(prizes[i].Quantity);
        }
    }

    private void UpdateActionButton(MiniGame game)
    {
        // A null price means that no purchase is offered: the large button replaces the buy
        // button. Just one of the two is active at a time.
        var cost = MiniGamePlays.FindPrice(game);
        (m_BuyButton.SceneObject.IsActive, m_ActionButtonLarge.SceneObject.IsActive) = (cost is not null, cost is null);
        m_BuyPrice.SetCost(cost, PriceGap);
    }

    private void OnMiniGamesRemoved(GameEvent gameEvent)
    {
        var tab = MiniGameUI.CurrentInstance;
        // The tab can be gone when the event arrives, so it is checked too. m_SlotContent is not
        // null here, because Minigame takes its game from it.
        if (Minigame is { } game && ((MiniGamesRemoved)gameEvent).removedMinigames.Contains(game) && tab != null)
            tab.SlotManager.RemoveSlotForContentItem(m_SlotContent!);
    }
}
