using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Puts a decoration over a part of the screen while a totem of certain types works.</summary>
public sealed class TotemBoostAssetLoader : Component
{
    [Authored] internal TotemBoostType[] m_TypesThatLoad = [];
    [Authored] internal AssetPath m_PrefabPath;

    /// <summary>They give way to it.</summary>
    [Authored] internal SceneObject[] m_HiddenRoots = [];

    private SceneObject? m_LoadedChild;
    private bool m_LoadingOrLoaded;

    public void LoadOrDestroy(TotemBoostType[]? activeTypes)
    {
        var wouldLoad = activeTypes is not null && m_TypesThatLoad.Any(activeTypes.Contains);
        if (wouldLoad == m_LoadingOrLoaded)
            return;
        m_LoadingOrLoaded = wouldLoad;
        foreach (var root in m_HiddenRoots)
            SceneNodeView.SetActive(root, !wouldLoad);
        if (wouldLoad)
            DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(m_PrefabPath, ParentTheChild);
        else if (m_LoadedChild != null)
            m_LoadedChild.Destroy();
    }

    protected override void Started() => TotemBoostManager.Instance.OnTotemsUpdate += LoadOrDestroy;

    protected override void Destroyed()
    {
        if (TotemBoostManager.InstanceOrNull is { } totems)
            totems.OnTotemsUpdate -= LoadOrDestroy;
    }

    /// <summary>The totem may be over by now, or another template may have been faster.</summary>
    private void ParentTheChild(AssetPath path, SceneObject? template)
    {
        if (this == null || template == null || !m_LoadingOrLoaded || m_LoadedChild != null)
            return;
        m_LoadedChild = template.CopyUnder(SceneObject);
    }
}
