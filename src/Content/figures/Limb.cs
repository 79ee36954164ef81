namespace Marrowick.Content;

/// <summary>An arm in its sleeve, or a leg in its trousers.</summary>
/// <param name="Length">From shoulder to wrist, or from hip to sole.</param>
/// <param name="Radius">At the top; it grows thinner downwards.</param>
/// <param name="End">The colour of the cuff or the shoe.</param>
internal sealed record Limb(float Length, float Radius, string Cloth, string End);
