namespace Marrowick.Game;

/// <summary>Asks a player who was invited for a name, which the friend will see.</summary>
public sealed class MapQContent_InviteeNameEntryModal()
    : AMapQContentScreen(ContentType.InviteeNameEntryModal, ScenePaths.kInviteeNameEntryModal)
{
    /// <summary>Players who have followed an invitation expect it.</summary>
    public override bool IsNews => false;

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
