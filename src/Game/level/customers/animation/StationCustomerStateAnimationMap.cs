/*
 * Turns an authored list of states and animation names into a table for lookup by state.
 * CustomerStateMap.Tabulate builds it, so a duplicate state is logged and its last entry wins.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animations of guests that differ at one type of station.</summary>
public sealed class StationCustomerStateAnimationMap : DataAsset
{
    [Authored] internal CustomerStateAnimationMap[] m_MapList = [];

    private Dictionary<CustomerState, string>? m_AnimationMaps;

    public CustomerStateAnimationMap[] MapList => m_MapList;

    /// <summary>
    /// Built on first use and then kept, so later changes to m_MapList have no effect on it.
    /// </summary>
    public Dictionary<CustomerState, string> AnimationMaps => m_AnimationMaps ??= CustomerStateMap.Tabulate(
        m_MapList.Select(entry => (entry.customerState, entry.animationName)),
        nameof(StationCustomerStateAnimationMap));

    public string? GetAlias(CustomerState state) => AnimationMaps.GetValueOrDefault(state);

    public struct CustomerStateAnimationMap
    {
        public CustomerState customerState;
        public string animationName;
    }
}
