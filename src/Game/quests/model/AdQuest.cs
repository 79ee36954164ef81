/*
 * Builds a quest on the client from literal dictionaries, which DictParser turns into the config
 * and status of an ordinary Quest. IsOffered tells whether the ad may be shown now, but Make does
 * not check it, so callers combine the two.
 */
namespace Marrowick.Game;

/// <summary>Quest to watch a video ad. The client adds it while rewarded ads are available.</summary>
public static class AdQuest
{
    /// <summary>
    /// Quest.IsOfStory tests for this id, because the priority of 4 set below is not above the
    /// story's 10 and would make the ad count as a story quest.
    /// </summary>
    public const int ID = 99999;

    public static bool IsOffered =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AdQuests, allowClientCheatOverrides: true)
        && VeskaAdsManager.Instance.DailyRewardedAdsRemaining > 0;

    public static Quest Make()
    {
        var config = new Dictionary<string, object?>
        {
            ["id"] = ID,
            ["lookup"] = "--AD QUEST--",
            ["type"] = EnumNames.Lower(QuestType.WatchAd),
            ["venueId"] = 0,
            ["chapterId"] = 0,
            ["priority"] = 4,
            ["isAutoStart"] = true,
            ["rewardId"] = StaticConfigController.Instance.GetConstants()?.questAdRewardId ?? 0,
            ["locIdName"] = "LOC_ID_QUEST_AD_NAME",
            ["assets"] = new List<object?>
            {
                new Dictionary<string, object?>
                {
                    ["assetId"] = 4,
                    ["bundle"] = "bundle_progress",
                    ["name"] = "quest_icon_ad",
                    ["assetTypeTags"] = "icon,default",
                },
            },
        };
        // A state of Started leaves the quest neither startable nor finishable by the checks in
        // Quest.
        var status = new Dictionary<string, object?>
        {
            ["id"] = ID,
            ["state"] = nameof(QuestState.Started),
            ["skipCost"] = new Dictionary<string, object?> { ["type"] = "currency", ["refId"] = 2, ["quantity"] = 0 },
        };
        return new Quest(
            new QuestConfig(new DictParser(config, typeof(QuestConfig))),
            new QuestStatus(new DictParser(status, typeof(QuestStatus))));
    }
}
