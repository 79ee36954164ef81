namespace Marrowick.Game;

public sealed partial class PlayerHttpController
{
    /// <summary>Nothing is sent or kept: there is nobody who would write to the player.</summary>
    /// <param name="onComplete">Whether the address is known now.</param>
    /// <returns>Whether the address is being sent; not while another one is.</returns>
    [Unbuilt("accounts")]
    public bool RequestLinkEmail(
        string email, bool subscribeToOffers, Action<bool>? onComplete, bool isSweepstakesEmail = false)
    {
        SceneUtils.DisplayGenericLocalizedMessagePopup("Sweepstakes:Title", "Sweepstakes:NotAvailable");
        InvokeUtils.ProtectedInvoke(onComplete, false);
        return false;
    }
}
