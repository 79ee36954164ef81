/*
 * Starts the load in the constructor and keeps its outcome in Asset and WasError, which the Ended
 * handler fills in. OnUpdate only polls these fields, so the operation is done once either of them
 * is set.
 */
using Marrowick.Engine;

namespace Pellidor;

/// <summary>Loads a built-in asset by its full path.</summary>
public sealed class LoadResourceOp : AAsyncOperation
{
    public LoadResourceOp(AssetLoadRequest request)
    {
        Request = request;
        request.CurrentRequest = this;
        // An empty id is not passed to the loader; the next update ends the operation with an
        // error.
        if (request.AssetId.Id.Length == 0)
            WasError = true;
        else
            Runtime.Bundles.BuiltIn.LoadLater(request.AssetId.Id).Ended += loading =>
            {
                Asset = loading.Result;
                WasError = Asset == null;
            };
    }

    public AssetLoadRequest? Request { get; private set; }

    public EngineObject? Asset { get; private set; }

    public override void Shutdown()
    {
        base.Shutdown();
        (Request, Asset) = (null, null);
    }

    protected override void OnUpdate() => IsDone = WasError || Asset != null;

    protected override void OnAbort() { }
}
