/*
 * Asks the server for the rewards of an unviewed episode outro, applies the answer to the player's
 * data and then shows it in a window. Consume returns before the answer arrives, and m_IsAsking
 * keeps the item active until then.
 */
namespace Marrowick.Game;

/// <summary>Hands out the rewards left over from an episode that has ended.</summary>
public sealed class MapQContent_SecretMenuExpiredModal()
    : AMapQContentScreen(ContentType.SecretMenuExpiredModal, ScenePaths.kSecretMenuExpiredModal)
{
    private bool m_IsAsking;

    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_secret_menu_scenes", "bundle_secret_menu_ui"];

    private protected override bool NeedsBareMap => true;

    private protected override bool IsResult => true;

    /// <summary>
    /// Without a dashboard manager the result is null, which counts as false.
    /// </summary>
    public static bool CanShowExpiredModal() =>
        DashboardManager.InstanceOrNull?.ShouldShowSecretMenuExpiredModal() == true;

    /// <summary>
    /// While the request runs there is no window yet, so the base check alone could end the item
    /// too early.
    /// </summary>
    public override bool IsActive() => m_IsAsking || base.IsActive();

    public override bool Consume()
    {
        if (!CanShowExpiredModal())
            return false;
        m_IsAsking = true;
        var dashboard = DashboardManager.Instance;
        dashboard.GetDashboardMultiCollectRewards(dashboard.CachedUnviewedEpisodeOutro, (succeeded, response) =>
        {
            // Cleared before the test below, so that a failed request also ends the wait; it then
            // changes no player data and opens no window.
            m_IsAsking = false;
            if (!succeeded || response is null)
                return;
            // Applied before the window opens, so the player has the rewards even if the window is
            // not shown.
            Apply(response);
            SceneUtils.PushAndFill<SecretMenuExpiredModal>(
                ScenePaths.kSecretMenuExpiredModal, modal => modal.Populate(response));
        });
        return true;
    }

    private static void Apply(GetDashboardCollectedRewardsResponse response)
    {
        var player = PlayerDataController.Instance;
        player.AddRewardsToInventory([.. response.participationRewards, .. response.rewards]);
        player.ReplaceActiveTotemBoosts(response.activeTotems);
        player.AddUpdatedMementos(response.updatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.updatedQuests);
        player.UpdateMapItemGroupState(response.updatedMap);
    }
}
