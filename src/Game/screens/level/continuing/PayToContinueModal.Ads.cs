namespace Marrowick.Game;

public sealed partial class PayToContinueModal
{
    private const string AdPlacement = "cooking_continue";

    [Unbuilt("modules")]
    public void OnAdWatchClick() { }

    private void StopListeningToAds() { }
}
