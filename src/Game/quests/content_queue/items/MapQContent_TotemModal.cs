/*
 * Takes the collected boost changes from TotemStatusChangeTracker, drops the outdated ones and
 * shows the rest in one modal, staying active until its callback calls OnDone.
 */
namespace Marrowick.Game;

/// <summary>Lists the boosts that have started and ended.</summary>
public sealed class MapQContent_TotemModal() : AMapQContentModal(ContentType.TotemModal, ScenePaths.kTotemModal)
{
    private protected override IReadOnlyList<string> RequiredBundles { get; } = ["bundle_totem_modal_scene"];

    public override bool Consume()
    {
        var news = TotemStatusChangeTracker.Instance;
        news.ForgetOldNews();
        if (!news.HasTotemNotifications())
            return false;
        m_IsActive = true;
        try
        {
            // The spreads copy both queues, so the modal keeps its lists when the tracker is
            // cleared below.
            TotemModal.Show([.. news.AddedTotemQueue], [.. news.RemovedTotemQueue], _ => OnDone());
        }
        finally
        {
            // Runs even if Show throws, so the same news is not announced twice.
            news.ClearTotemNotifications();
        }
        return true;
    }
}
