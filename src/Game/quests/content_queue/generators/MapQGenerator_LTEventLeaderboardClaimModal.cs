namespace Marrowick.Game;

/// <summary>
/// Pays the leaderboard rewards of events that have just ended. Regatta events pay on their home screen.
/// </summary>
public sealed class MapQGenerator_LTEventLeaderboardClaimModal : IContentGenerator
{
    private readonly HashSet<int> m_DidShowClaimModalForEvent = [];

    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type != ContentType.LTEventLeaderboardClaimModal)
            return;
        // Before this time the server may still be counting.
        var end = now.AddSeconds(-2 * LTEventInstance.kServerTimeLeniencyAdjustment_Seconds);
        foreach (var instance in LTEventManager.Instance.EventInstances)
        {
            if (!LTEventUtils.IsEventInstanceOfType(LTEventType.nip, instance)
                && instance.GetTimeTense(end) == TimeTense.Past
                && instance.GetState() is { isCollected: false } state && state.DidParticipateInEvent()
                && m_DidShowClaimModalForEvent.Add(instance.instanceId))
                outputContent.Add(new MapQContent_LTEventLeaderboardClaimModal(instance));
        }
    }
}
