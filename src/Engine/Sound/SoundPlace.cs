namespace Marrowick.Engine;

/// <summary>Volume of both sides for a sound with a position.</summary>
internal sealed record SoundPlace(float Left, float Right)
{
    public static readonly SoundPlace Near = new(1, 1);

    /// <summary>
    /// Calculates the volume from the distance, including depth, and the balance from the horizontal offset.
    /// </summary>
    public static SoundPlace Find(SoundListener? listener, SoundInstance sound)
    {
        if (listener == null || sound.Source == null)
            return Near;
        var way = sound.Source.Transform.Position - listener.Transform.Position;
        var reach = Math.Max(sound.MaxDistance - sound.MinDistance, 0.001f);
        var gain = Math.Clamp((sound.MaxDistance - way.Length()) / reach, 0, 1);
        var side = Math.Clamp(way.X / Math.Max(sound.MaxDistance, 0.001f), -1, 1);
        var angle = (side + 1) * MathF.PI / 4;
        return new SoundPlace(gain * MathF.Sqrt(2) * MathF.Cos(angle), gain * MathF.Sqrt(2) * MathF.Sin(angle));
    }
}
