using Marrowick.Engine;

namespace Marrowick.Game;

// Payment methods.
public sealed partial class PayToContinueModal
{
    private static PayToContinueStore Store => Outro.PTCController.PayToContinueStore;

    private static Constants? Constants => StaticConfigController.Instance.GetConstants();

    /// <summary>Number of the player's tickets for this kind of level.</summary>
    private static int OwnedContinues
    {
        get
        {
            var fitting = CookingUtils.IsInCookingLevel()
                ? StaticConfig.LevelContinueType.Cooking
                : StaticConfig.LevelContinueType.NonCooking;
            return Count(StaticConfig.LevelContinueType.Generic) + Count(fitting);

            static int Count(StaticConfig.LevelContinueType type) =>
                PlayerDataController.Instance is { Player: not null } player
                    ? player.GetInventoryBalance(AwardableItemType.LevelContinue, (int)type)
                    : 0;
        }
    }

    /// <summary>Offers the first available payment method: ticket, currency, ad or store.</summary>
    public void UpdatePurchaseState()
    {
        m_PurchaseButton.onTapped.RemoveAll();
        var tickets = OwnedContinues;
        var isFree = tickets > 0;
        if (isFree || Store.CanAffordContinue || m_PTCTutorialPending)
        {
            ShowCurrencyOffer(OnBoostPackagePurchaseClick);
            if (!isFree)
                return;
            SceneNodeView.SetActive(m_CurrencyHUD, false);
            SceneNodeView.SetActive(m_GemPurchaseNode, false);
            SceneNodeView.SetActive(m_FreePurchaseNode, true);
            m_OwnedContinuesLabel.Text = Strings.GetString("PayToContinueModal:Tickets").Replace("[1]", $"{tickets}");
        }
        else if (CookingUtils.IsInCookingLevel() && Store.AdContinueAvailable && PayToContinueStore.IsAdAllowed)
        {
            ShowAdOffer();
        }
        else if (Constants is { continueICFlowEnabled: true })
        {
            ShowCurrencyOffer(OnICFlowClick);
        }
        else
        {
            SceneNodeView.SetActive(m_PurchaseButton, false);
        }
    }

    public void SetButtonsInteractableState(bool isInteractable)
    {
        m_IsPaying = !isInteractable;
        foreach (var button in (ButtonAdv?[])[m_PurchaseButton, m_PositiveCloseButton, m_NegativeCloseButton])
        {
            if (button != null)
                button.IsInteractable = isInteractable;
        }
    }

    public void OnBoostPackagePurchaseClick()
    {
        if (!m_Transitioning)
            Pay();
    }

    /// <summary>Opens the store to buy the missing currency first.</summary>
    public void OnICFlowClick()
    {
        if (m_Transitioning)
            return;
        SetButtonsInteractableState(false);
        var (costs, icon) = (Store.ContinueCost?.components ?? [], m_PayToContinueIcon);
        var sprite = icon.Sprite;
        GlobalStoreManager.Instance.OpenInsufficientCurrency(costs, "pay_to_continue", sprite, (isEnough, _) =>
        {
            if (this == null)
                return;
            if (isEnough)
                Pay();
            else
                SetButtonsInteractableState(true);
        });
    }

    private void Pay()
    {
        SetButtonsInteractableState(false);
        Store.OptionallyPurchaseAndUseContinue(isPaid =>
        {
            if (this != null)
                SetButtonsInteractableState(true);
            ShowCountdownAndContinueLevel(isPaid);
        });
    }

    private void ShowCurrencyOffer(Action onTapped)
    {
        SceneNodeView.SetActive(m_CurrencyHUD, true);
        SceneNodeView.SetActive(m_GemPurchaseNode, true);
        ShowRewards(m_GemRewardsNode);
        if (Store.ContinueCost is { components: [var price] })
            m_GemCostLabel.Text = StringUtils.FormatNumber(price.quantity);
        m_PurchaseButton.onTapped.Add(onTapped);
    }

    private void ShowAdOffer()
    {
        SceneNodeView.SetActive(m_CurrencyHUD, false);
        SceneNodeView.SetActive(m_AdPurchaseNode, true);
        ShowRewards(m_AdRewardsNode);
        m_PurchaseButton.onTapped.Add(OnAdWatchClick);
    }

    private static void ShowRewards(RewardsNode? node)
    {
        if (node is null || Outro.PTCController.PayToContinueSession is not { } session)
            return;
        var isTimed = EndConditionUtils.GetEndConditionTypeForLevel(LevelSelectionController.Instance.SelectedLevel)
            == Level.EndConditionType.seconds;
        node.SetVisible(true);
        node.SetVisibleForReward(Timer, isTimed);
        node.SetVisibleForReward(Customers, !isTimed);
        if (isTimed)
            node.SetTextValueForReward(
                Timer, Strings.GetString("PayToContinueModal:AddTime", session.ExtraTime));
        else
            node.SetTextValueForReward(
                Customers, Strings.GetString("PayToContinueModal:AddCustomers", session.ExtraCustomers));
    }

    /// <summary>Panel with the benefits of continuing.</summary>
    public sealed class RewardsNode
    {
        private readonly Dictionary<string, Reward> m_Rewards = [];
        private SceneObject? m_Node;

        /// <param name="labelObjName">Name of the text beside the rewards, which is skipped.</param>
        public static RewardsNode? Initialize(SceneObject? panel, string labelObjName, string[] rewardObjNames)
        {
            if (panel == null)
                return null;
            var node = new RewardsNode { m_Node = panel };
            foreach (var part in panel.FindAllBelow<CanvasTransform>(withInactive: true))
            {
                var root = part.SceneObject;
                if (root.Name == labelObjName || !rewardObjNames.Contains(root.Name))
                    continue;
                var icon = root.FindBelow<Image>(withInactive: true);
                var label = root.FindBelow<Label>(withInactive: true);
                if (icon != null && label != null)
                    node.m_Rewards[root.Name] = new Reward { m_Root = root, m_Icon = icon, m_ValueLabel = label };
            }
            return node;
        }

        public void SetVisible(bool isVisible) => SceneNodeView.SetActive(m_Node, isVisible);

        public void SetVisibleForReward(string name, bool isVisible)
        {
            if (m_Rewards.TryGetValue(name, out var reward))
                SceneNodeView.SetActive(reward.m_Root, isVisible);
        }

        public void SetTextValueForReward(string name, string text)
        {
            if (m_Rewards.TryGetValue(name, out var reward))
                reward.m_ValueLabel.Text = text;
        }

        public struct Reward
        {
            public SceneObject m_Root;
            public Image m_Icon;
            public Label m_ValueLabel;
        }
    }
}
