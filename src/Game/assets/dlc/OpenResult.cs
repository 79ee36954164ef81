/*
 * Outcome of a bundle request; OpenBundleMetric counts all but Succeeded as failures.
 */
namespace Marrowick.Game;

public enum OpenResult
{
    Succeeded,
    Failed,
    Aborted,
    Unknown,
}
