using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Collects the rewards of the levels when the player returns.</remarks>
public sealed partial class VVELevelSelectModal
{
    private const MapQueuePauseSource RewardPause = MapQueuePauseSource.LevelOutroOpenVVEEventLevelReward;

    public override void TryGiveRewardsForLevel(LevelPath levelPath, Action<bool>? onCompeteAction)
    {
        if (!HasReward(levelPath) || !m_LevelSelectNodes[levelPath].TryCollectRewards(Show))
        {
            InvokeUtils.ProtectedInvoke(onCompeteAction, false);
            return;
        }
        AwaitRewards();

        // The last prize may lead into the town, so the cup comes before it.
        void Show(RewardForClient[]? rewards, ItemQuantity[] obtained, Action whenShown) => OpenAllLevelsPlayedIfRequired(
            VenueEvent!,
            () => ShowRewards(rewards, obtained, FormatReason(levelPath), UncoverTables, () =>
            {
                whenShown();
                if (Live.Exists(this))
                    OnRewardsShown();
                InvokeUtils.ProtectedInvoke(onCompeteAction, rewards is not null);
            }));
    }

    /// <summary>Rewards for the town are shown there, after this screen has closed.</summary>
    /// <param name="reason">Says which table they are for.</param>
    /// <param name="onShownHere">Called at once if the rewards have no page of their own.</param>
    /// <param name="onDone">Always called.</param>
    private static void ShowRewards(
        RewardForClient[]? rewards, ItemQuantity[] obtained, string reason, Action onShownHere, Action onDone)
    {
        if (rewards is null)
        {
            onDone();
            return;
        }
        var queue = MapContentQueue.Instance!;
        queue.Pause(RewardPause);
        AwardableItemType[] order = [AwardableItemType.MapItem, AwardableItemType.AvatarItem, AwardableItemType.CharacterSkin];
        var shown = order
            .Select(type => Array.Find(obtained, item => item.type == type && VVERewardModal.CanShow(item)))
            .FirstOrDefault(item => item is not null);
        if (shown is null)
        {
            PlayerDataUtils.ShowRewardsAndCollectRewardItems(rewards, obtained, End, reason);
            // The tables stay visible around what flies to its counter, and a click on the next one already counts.
            onShownHere();
            return;
        }
        PlayerDataUtils.CollectRewardItems(obtained);
        VVERewardModal.Open(
            shown,
            isThere =>
            {
                if (!isThere)
                    End();
            },
            () =>
            {
                if (shown.type == AwardableItemType.MapItem && FindCutscene(shown) is { } cutscene)
                {
                    EventCutscenes.Play(
                        cutscene.Path, CutsceneFaults.OfMapItem(shown.refId), _ => End(), hasBongos: true);
                    return;
                }
                End();
                if (shown.type == AwardableItemType.AvatarItem)
                    OnAvatarOutfitChanged.Post();
            });

        void End()
        {
            queue.Unpause(RewardPause);
            onDone();
        }
    }

    private string FormatReason(LevelPath level) =>
        StringManager.Instance.GetString("supper:prize", VenueEvent!.GetLevelNumberOfSequence(level));

    private static AssetInfo? FindCutscene(ItemQuantity item) =>
        StaticConfigController.Instance.GetMapItemById(item.refId)?.GetAsset("cutscene");
}
