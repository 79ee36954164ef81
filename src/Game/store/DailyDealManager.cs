using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads the catalogue before the store opens.</summary>
public sealed class DailyDealManager : Component
{
    protected override void Started() =>
        GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, null, forceRefresh: false);
}
