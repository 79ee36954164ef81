/*
 * Requests the event's leaderboard as soon as it is created and counts as incomplete while that
 * refresh runs. Consume then looks up the player's row with the same m_Key, so the key must match
 * the one used for the request.
 */
namespace Marrowick.Game;

/// <summary>Pays the reward for the player's place in an event that has ended.</summary>
public sealed class MapQContent_LTEventLeaderboardClaimModal : AMapQContentScreen
{
    private readonly LTEventLevelKey m_Key;

    public MapQContent_LTEventLeaderboardClaimModal(LTEventInstance eventInstance)
        : base(ContentType.LTEventLeaderboardClaimModal, ScenePaths.kCookingLeaderboardClaimModal)
    {
        EventInstance = eventInstance;
        m_Key = new LTEventLevelKey(eventInstance.instanceId);
        LTEventManager.Instance.RefreshEventLeaderboard(m_Key, null);
    }

    public LTEventInstance EventInstance { get; }

    private protected override bool IsResult => true;

    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_cooking_scenes", "bundle_cooking", "bundle_icons"];

    private protected override bool IsComplete =>
        !LTEventManager.Instance.IsRefreshingEventLeaderboard(m_Key) && base.IsComplete;

    public override bool Consume()
    {
        // A missing state fails the pattern just as a collected one does. A missing row also
        // refuses the turn, for example when the refresh has ended without bringing one for this
        // player.
        if (!LTEventUtils.IsEventInstanceOfType(LTEventType.cooking, EventInstance)
            || EventInstance.GetState() is not { isCollected: false } state || !state.DidParticipateInEvent()
            || LTEventManager.Instance.GetPlayerRowForEventLeaderboard(m_Key) is null)
            return false;
        CookingLeaderboardClaimModal.Open(EventInstance);
        return true;
    }
}
