using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The home screen of an event that lies in town. There is none yet.</summary>
[Unbuilt("events")]
public sealed class NIPEventHomeModal : Component
{
    public static NIPEventHomeModal? s_CurrentInstance => null;

    public static LTEventInstance? GetCurrentlyShowingModalNIPEventInstance() => null;

    public static void Open(
        LTEventInstance eventInstance, bool panCamera, Action<LTHomeModalOpenResult>? onComplete = null) =>
        InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed);

    public void OnPlayEventButtonClicked() { }
}
