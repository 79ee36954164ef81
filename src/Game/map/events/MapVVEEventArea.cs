namespace Marrowick.Game;

/// <summary>Area of an event with a venue of its own.</summary>
public sealed class MapVVEEventArea : AMapEventArea
{
    private protected override void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult>? onComplete) =>
        VVEEventHomeModal.Open(
            instance, panCamera: true, onComplete, fromMapButtonClick: true, autoSelectSuggested: false);
}
