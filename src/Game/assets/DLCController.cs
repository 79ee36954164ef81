namespace Marrowick.Game;

/// <summary>Everything that is loaded from bundles comes through here.</summary>
public sealed class DLCController : AService<DLCController>
{
    public DLCController()
    {
        SceneLoader = new SceneLoader(this);
        ServicesManager.Instance.StartService(this);
    }

    public BundleQueue BundleQueue { get; } = new();

    public AssetLoader AssetLoader { get; } = new();

    public SceneLoader SceneLoader { get; }

    public override void ServiceUpdate() => SceneLoader.Update();

    public override void Destroy()
    {
        SceneLoader.Destroy();
        base.Destroy();
    }
}
