namespace Marrowick.Game;

/// <summary>Whoever has followed an invitation chooses a name, which his friend will see.</summary>
public sealed class MapQContent_InviteeNameEntryModal()
    : AMapQContentScreen(ContentType.InviteeNameEntryModal, ScenePaths.kInviteeNameEntryModal)
{
    private protected override IReadOnlyList<string> RequiredBundles => InviteeManager.RequiredBundles;

    public static bool ShouldShow() =>
        InviteeManager.Instance.InviteState == InviteeManager.InviteReceivedState.ReferralCodeReceived
        && NameEntryModal.IsNameMissing();

    public override bool Consume()
    {
        if (!ShouldShow())
            return false;
        SceneManager.Instance.PushScene(
            ScenePaths.kInviteeNameEntryModal, static _ => InviteeManager.Instance.OnInviteeEnterNameModalDisplayed());
        return true;
    }
}
