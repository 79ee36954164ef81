namespace Marrowick.Game;

/// <summary>Tells the player that the time for these VIP levels is over.</summary>
public sealed class VIPExpiredModal : AVIPModal
{
    public static void Open(Action<bool>? onComplete) =>
        Open<VIPExpiredModal>(ScenePaths.kVIPExpiredModal, onComplete);

    private protected override void Fill() =>
        AudioManager.Instance.PlaySound("event:/sfx/vip_levels/modal_vip_club_invoke");

    private protected override void End()
    {
        ViewedItemManager.Instance.MarkViewedWith(
            ViewedItemType_IntId.VIPEvent_Expired, ViewedItemType_IntId.VIPEvent_Intro);
        base.End();
    }
}
