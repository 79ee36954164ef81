namespace Marrowick.Engine;

/// <summary>Applies the parameters of a playing sound, with indices instead of names.</summary>
internal sealed class SoundResponder
{
    private readonly (int Parameter, SoundProperty Property, Curve Curve)[] m_Responses;

    public SoundResponder(SoundEvent sound, List<SoundResponse> responses) =>
        m_Responses =
        [
            .. from response in responses
               let parameter = sound.FindParameter(response.Parameter)
               where parameter >= 0
               select (parameter, response.Property, response.Curve),
        ];

    public float GainAt(Glide[] parameters)
    {
        var (gain, volume) = (1f, 0f);
        foreach (var (parameter, property, curve) in m_Responses)
        {
            if (property == SoundProperty.Presence)
                gain *= curve.At(parameters[parameter].Value);
            else if (property == SoundProperty.Volume)
                volume += curve.At(parameters[parameter].Value);
        }
        return volume == 0 ? gain : gain * Decibels.ToGain(volume);
    }

    public float SpeedAt(Glide[] parameters)
    {
        var speed = 1f;
        foreach (var (parameter, property, curve) in m_Responses)
        {
            if (property == SoundProperty.Speed)
                speed *= curve.At(parameters[parameter].Value);
        }
        return speed;
    }
}
