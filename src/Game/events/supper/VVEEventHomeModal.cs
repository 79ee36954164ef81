using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The home screen of a venue event. There is none yet.</summary>
[Unbuilt("events")]
public sealed class VVEEventHomeModal : Component
{
    public static VVEEventHomeModal? s_CurrentInstance => null;

    public static LTEventInstance? GetCurrentlyShowingModalVVEEventInstance() => null;

    public static void Open(
        LTEventInstance eventInstance, bool panCamera, Action<LTHomeModalOpenResult>? onComplete,
        bool fromMapButtonClick, bool autoSelectSuggested) =>
        InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed);

    public void OnPlayEventButtonClicked() { }
}
