namespace Marrowick.Game;

/// <summary>Leads to the VIP levels. There are none yet.</summary>
[Unbuilt("events")]
public static class VIPLevelIntro
{
    /// <param name="onComplete">Whether it is open.</param>
    public static void Open(Action<bool>? onComplete) => InvokeUtils.ProtectedInvoke(onComplete, false);
}
