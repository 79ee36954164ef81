namespace Marrowick.Game;

/// <summary>Announces when a venue event begins.</summary>
public sealed class VVEComingSoonModal : AEventModal
{
    /// <param name="onDone">Called when the window is open or has failed to open.</param>
    public static void Show(LTEventInstance? vveEventInst, Action? onDone = null) =>
        Show<VVEComingSoonModal>(ScenePaths.kVVEComingSoonModal, vveEventInst, static (modal, it) => modal.Populate(it), onDone);

    public void Populate(LTEventInstance instance)
    {
        Fill(
            instance, "vve:coming_soon_desc", "GenericMessage:Button:Ok",
            instance.ltEvent!.GetEventComingSoonBannerSprite(), instance.GetTimeUntilStart(Now));
        ViewedItemManager.Instance.MarkViewed(
            ViewedItemType_IntId.VVEEventInstance_ComingSoon, instance.instanceId, viewed: true);
    }

    public override void OnActionButtonPressed() => OnCloseButtonPressed();
}
