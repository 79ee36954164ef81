using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Streams an asset that is displayed by a component on the same object.</summary>
public abstract class AMapAssetStreamingNode<TAsset, TDriven> : MapStreamingNode
    where TAsset : EngineObject
    where TDriven : Component
{
    private TDriven? m_Driven;

    /// <summary>Null when the object does not have the component; then only the state changes.</summary>
    protected TDriven? Driven => m_Driven == null ? m_Driven = SceneObject.GetComponent<TDriven>() : m_Driven;

    /// <summary>True to always load asynchronously.</summary>
    protected abstract bool LoadsAsync { get; }

    protected override void AsyncLoadAndSetData(AssetPath assetPath) =>
        MapStreamingUtils.LoadSyncOrAsync<TAsset>(LoadsAsync, assetPath, (_, asset) => OnLoaded(asset));

    protected override void ClearData() => SetData(null);

    /// <summary>Sets the asset on the component, or clears it.</summary>
    protected abstract void Apply(TAsset? data);

    protected void OnLoaded(TAsset? asset)
    {
        if (this == null)
            return;
        SetData(TargetState == MapStreamingNodeState.Loaded ? asset : null);
        if (asset == null)
            SettleFailure();
        else if (State == MapStreamingNodeState.Loaded)
            UpdateMapPulse();
    }

    private void SetData(TAsset? data)
    {
        Apply(data);
        SettleData();
    }
}
