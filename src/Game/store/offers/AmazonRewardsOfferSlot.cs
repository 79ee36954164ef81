/*
 * Fills a store slot from a hero record: texts with a dollar amount, an expiry timer, a picture
 * and the player's progress. Whether the level is unlocked and the progress is complete is worked
 * out from the stored hero at each access. These two answers decide both the texts in ShowProgress
 * and where the button leads, so Populate has to store the hero before either is used.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward of a partner for playing, with the player's progress.</summary>
public sealed class AmazonRewardsOfferSlot : StoreOfferSlot
{
    [Authored] internal Label m_Title1;
    [Authored] internal Label m_Title2;
    [Authored] internal Label m_Title3;
    [Authored] internal Label m_Description;
    [Authored] internal Image? m_IconImage;
    [Authored] internal Label m_ButtonText;

    private AmazonIncentivesHero? m_AmazonIncentivesHero;

    private static StringManager Texts => StringManager.Instance;

    /// <summary>
    /// False without a hero, since a null level fails the pattern.
    /// </summary>
    private bool IsUnlocked => m_AmazonIncentivesHero?.unlockLevel is { } level
        && LevelSelectionController.Instance.IsFiniteLevelUnlocked(level.chapterId, level.levelId);

    /// <summary>
    /// Reaching the total is enough: 5 of 5 is complete, 4 of 5 is not.
    /// </summary>
    private bool IsComplete => m_AmazonIncentivesHero is { } hero && hero.currentProgress >= hero.totalProgress;

    public void Populate(AmazonIncentivesHero? amazonIncentivesHero, string tileName, Action<bool>? onComplete)
    {
        (m_AmazonIncentivesHero, TileName) = (amazonIncentivesHero, tileName);
        // The field already holds null here, so both progress checks are false from now on, while
        // the texts of an earlier hero remain.
        if (amazonIncentivesHero is not { } hero)
        {
            DebugUtils.LogError("AmazonRewardsOfferSlot.Populate: Expected AmazonMomentsHero. tileName=" + tileName);
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        // Keeps at most two decimals and drops trailing zeros, so 5.00 is written as 5.
        var dollars = hero.usdAmount.ToString("0.##", StringUtils.NumberFormat);
        m_Title1.Text = Texts.GetString(hero.locIdTitle1).Replace("$DOLLAR_VALUE", dollars);
        m_Title2.Text = Texts.GetString(hero.locIdTitle2).Replace("$DOLLAR_VALUE", dollars);
        m_Title3.Text = Texts.GetString(hero.locIdTitle3).Replace("$DOLLAR_VALUE", dollars);
        m_Description.Text = Texts.GetString(hero.locIdDescription).Replace("$DOLLAR_VALUE", dollars);
        if (m_ItemExpiryTimer != null)
        {
            // Unsubscribing first keeps a single subscription when the slot is populated again.
            m_ItemExpiryTimer.OnTimerExpiredEvent -= OnTimerExpired;
            m_ItemExpiryTimer.OnTimerExpiredEvent += OnTimerExpired;
            m_ItemExpiryTimer.PopulateEndDateMS(
                DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(hero.timeLimitEndDate));
        }
        // Needs exactly three parts: "a:b,c" gives bundle a, atlas b and sprite c. With any other
        // number, the picture stays as it is.
        if (m_IconImage != null && hero.globalStoreHeroImage.Split(':', ',') is [var bundle, var atlas, var sprite])
            StoreUIUtils.LoadImageFromAtlas(m_IconImage, bundle, atlas, sprite);
        // Has to follow the description above, which it replaces when the level is locked or the
        // quest is complete.
        ShowProgress(hero.unlockLevel);
        InvokeUtils.ProtectedInvoke(onComplete, true);
    }

    /// <summary>Opens the reward, or the place where it is earned.</summary>
    public void OnButtonPressed()
    {
        // From the furthest state to the earliest: complete redeems, unlocked goes to the menu,
        // locked goes to a level that earns stars. If there is no such level, the press does
        // nothing.
        if (IsUnlocked && IsComplete)
            DeepLinkManager.HandleUrl("marrowick://redeem_amazon_moments", ignoreRestrictions: true);
        else if (IsUnlocked)
            DeepLinkHelper.NavigateToMapAndRemovePopups(static isOnMap =>
            {
                if (isOnMap)
                    DeepLinkHelper.NavigateToSecretMenu();
            });
        else if (VenueProgressUtils.FindLevelToEarnStars() is { } level)
            DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
            {
                if (isOnMap)
                    DeepLinkHelper.NavigateFromMapToFiniteVenue(level.Path);
            });
    }

    public override void OnInfoButtonPressed() => SceneManager.Instance.PushScene(
        ScenePaths.kAmazonMomentsInfoPopup,
        static scene =>
        {
            foreach (var info in scene.FindAll<AmazonInfoPopUp>())
                info.Show(AmazonInfoPopUp.InfoType.WhileSuppliesLast);
        });

    public override void OnPurchaseButtonPressed() => OnButtonPressed();

    private void ShowProgress(LevelPath level)
    {
        const string prefix = "GlobalStore:AmazonMoments:";
        if (IsUnlocked)
        {
            // Progress is still under way, so the hero's own description stays.
            if (!IsComplete)
                return;
            m_Description.Localize(prefix + "QuestComplete");
            m_ButtonText.Localize(prefix + "ButtonCollectText");
            return;
        }
        m_Description.Localize(prefix + "Unlocks", [LevelNames.GetNameInSentence(level)]);
    }
}
