/*
 * Builds a new animation map from the authored entries on each setup, before the component is
 * added.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class StationCharacterAnimationComponentView : AComponentView<StationCharacterAnimationComponent>
{
    [Authored] internal StationCustomerStateAnimationMap m_StateAnimationMap;

    protected override void Complete() => m_Component.m_AnimationMap = new(m_StateAnimationMap.AnimationMaps);
}
