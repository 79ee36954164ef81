using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells when the player goes and comes back.</summary>
public sealed class ApplicationQuitManager : SingletonBehaviour<ApplicationQuitManager>
{
    public event Action? OnQuit;
    public event Action? OnFocusGained;
    public event Action? OnFocusLost;
    public event Action? OnPaused;
    public event Action? OnResumed;

    protected override void Created()
    {
        base.Created();
        Runtime.Scenes.MakeSurvivor(SceneObject);
    }

    protected override void Quitting() => InvokeUtils.ProtectedInvoke(OnQuit);

    protected override void FocusRegained() => InvokeUtils.ProtectedInvoke(OnFocusGained);

    protected override void FocusLost() => InvokeUtils.ProtectedInvoke(OnFocusLost);

    protected override void Paused() => InvokeUtils.ProtectedInvoke(OnPaused);

    protected override void Resumed() => InvokeUtils.ProtectedInvoke(OnResumed);
}
