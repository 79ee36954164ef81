namespace Marrowick.Game;

/// <summary>Shows a message or survey from the server.</summary>
public sealed class MapQContent_SystemModal(
    SystemModal modal, AssetRequirementSet? m_SurveyModalAssets, AssetRequirementSet? m_AnnouncementModalAssets)
    : AMapQContentScreen(
        ContentType.SystemModal,
        modal.questions.Length > 0 ? ScenePaths.kSurveyModal : ScenePaths.kGenericSystemModal)
{
    public SystemModal Modal => modal;

    /// <summary>What the player cannot decline must not wait for another return.</summary>
    public override bool IsNews => modal.hasClose;

    private protected override bool NeedsBareMap => true;

    private bool IsSurvey => modal.questions.Length > 0;

    /// <summary>Checks again, because it may have been answered or have expired while waiting.</summary>
    public override bool Consume()
    {
        if (SystemModalManager.Instance.GetSystemModalById(modal.id) is null || modal.HasEndDate() && Now >= modal.endDate)
            return false;
        if (IsSurvey)
            SurveyModal.Show(modal.id);
        else
            GenericSystemModal.Show(modal.id, null, callDismissAPI: true);
        return true;
    }

    private protected override bool AreAssetsLoaded() =>
        IsLoaded(IsSurvey ? m_SurveyModalAssets : m_AnnouncementModalAssets);
}
