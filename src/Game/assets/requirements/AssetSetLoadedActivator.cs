/*
 * Permits activation at creation when its set is already loaded, and otherwise listens to
 * OnAllLoaded until a report satisfies OnAllLoaded's check.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows its object once a set of bundles is loaded.</summary>
public sealed class AssetSetLoadedActivator : AllOfActivator
{
    [Authored] internal AssetRequirementSet m_AssetSet;

    protected override void Created()
    {
        base.Created();
        if (AssetRequirementSet.VerifyLoaded(m_AssetSet))
            SetOkToActivate(true);
        else
            AssetRequirementSet.OnAllLoaded += OnAllLoaded;
    }

    protected override void Destroyed()
    {
        AssetRequirementSet.OnAllLoaded -= OnAllLoaded;
        base.Destroyed();
    }

    private void OnAllLoaded(AssetRequirementSet set)
    {
        // The event is static and reports other sets too, so the name is compared first, then the
        // own set's state.
        if (set.Name == m_AssetSet.Name || m_AssetSet.IsLoaded())
            SetOkToActivate(true);
    }
}
