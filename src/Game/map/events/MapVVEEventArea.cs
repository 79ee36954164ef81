namespace Marrowick.Game;

/// <summary>That of an event with a house of its own.</summary>
public sealed class MapVVEEventArea : AMapEventArea
{
    private protected override void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult>? onComplete) =>
        VVEEventHomeModal.Open(
            instance, panCamera: true, onComplete, fromMapButtonClick: true, autoSelectSuggested: false);
}
