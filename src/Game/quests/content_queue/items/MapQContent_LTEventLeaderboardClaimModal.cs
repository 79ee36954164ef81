using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pays the reward for the player's place in an event that has ended.</summary>
public sealed class MapQContent_LTEventLeaderboardClaimModal : AMapQContentScreen
{
    private const float LongestLoad = 10;

    private readonly LTEventLevelKey m_Key;
    private float m_Age;

    public MapQContent_LTEventLeaderboardClaimModal(LTEventInstance eventInstance)
        : base(ContentType.LTEventLeaderboardClaimModal, ScenePaths.kCookingLeaderboardClaimModal)
    {
        EventInstance = eventInstance;
        m_Key = new LTEventLevelKey(eventInstance.instanceId);
        LTEventManager.Instance.RefreshEventLeaderboard(m_Key, null);
    }

    public LTEventInstance EventInstance { get; }

    public override bool IsLoading => m_Age < LongestLoad && !IsComplete;

    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_cooking_scenes", "bundle_cooking", "bundle_icons"];

    private bool IsComplete =>
        !LTEventManager.Instance.IsRefreshingEventLeaderboard(m_Key) && AssetBundleUtils.AreAllOpened(RequiredBundles);

    public override void Tick(bool isUpcomingContent)
    {
        base.Tick(isUpcomingContent);
        m_Age += Runtime.Clock.UnscaledFrameTime;
    }

    public override bool CanConsume() => base.CanConsume() && IsComplete;

    public override bool Consume()
    {
        if (!LTEventUtils.IsEventInstanceOfType(LTEventType.cooking, EventInstance)
            || EventInstance.GetState() is not { isCollected: false } state || !state.DidParticipateInEvent()
            || LTEventManager.Instance.GetPlayerRowForEventLeaderboard(m_Key) is null)
            return false;
        CookingLeaderboardClaimModal.Open(EventInstance);
        return true;
    }
}
