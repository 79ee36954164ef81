namespace Marrowick.Engine;

/// <summary>A pause within a sequence.</summary>
internal sealed class Interval(float seconds) : Tween
{
    private protected override float Length { get; } = Math.Max(0, seconds);

    private protected override void Show(float share) { }
}
