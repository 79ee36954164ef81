namespace Marrowick.Game;

/// <summary>The van on the quay. It has not come yet.</summary>
[Unbuilt("cooking")]
public sealed class MapCookEventButton : MapTap
{
    public void ZoomTo(Action<bool>? onComplete) => InvokeUtils.ProtectedInvoke(onComplete, false);
}
