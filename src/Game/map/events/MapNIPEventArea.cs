namespace Marrowick.Game;

/// <summary>Area of an event whose levels are chosen in town.</summary>
public sealed class MapNIPEventArea : AMapEventArea
{
    private protected override void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult>? onComplete) =>
        NIPEventHomeModal.Open(instance, panCamera: true, onComplete);
}
