namespace Marrowick.Engine;

/// <summary>A stretch of a batch that is drawn in one go.</summary>
/// <param name="Material">None: the plain material.</param>
/// <param name="First">In the corners of the batch.</param>
public readonly record struct DrawRun(Material? Material, int First, int Count);
