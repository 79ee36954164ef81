namespace Marrowick.Content;

/// <summary>Arm with its sleeve, or leg with its trousers.</summary>
/// <param name="Length">Distance from shoulder to wrist, or from hip to sole.</param>
/// <param name="Radius">Radius at the top; the limb tapers downwards.</param>
/// <param name="End">Colour of the cuff or shoe.</param>
internal sealed record Limb(float Length, float Radius, string Cloth, string End);
