namespace Marrowick.Game;

/// <summary>Opens an event while it is running.</summary>
public sealed class NIPEventMainBuildingButton : AEventBuildingButton
{
    public void OnBuildingTapped()
    {
        if (FindEvent(SceneObject.FindAbove<MapNIPEventArea>())?.GetCurrentInstance() is not { } instance
            || !instance.IsUnlockLevelReached() || !instance.IsActive(Now))
            return;
        if (NIPEventHomeModal.s_CurrentInstance is var home && home != null)
            home.OnPlayEventButtonClicked();
        else
            NIPEventHomeModal.Open(instance, panCamera: true);
    }

    /// <summary>Tells when the next event begins, unless one is running.</summary>
    public void AnnounceNext()
    {
        if (FindEvent(SceneObject.FindAbove<MapNIPEventArea>()) is { } ltEvent
            && ltEvent.GetCurrentInstance()?.IsActive(Now) != true)
            NIPEventComingSoonModal.Show(ltEvent.id);
    }
}
