/*
 * Passes its sets to the target scheduler on creation; without ENABLE_CHEATS the compiler drops
 * the call to Append, so nothing is added.
 */
using System.Diagnostics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Adds bundles for developers to a scheduler.</summary>
public sealed class CheatBundleAppender : Component
{
    [Authored] internal BundleScheduler m_Target;
    [Authored] internal List<AssetRequirementSet> m_Sets = [];

    protected override void Created() => Append();

    [Conditional("ENABLE_CHEATS")]
    private void Append() => m_Target.QueueAdditionalSets(m_Sets);
}
