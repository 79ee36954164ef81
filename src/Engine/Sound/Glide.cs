namespace Marrowick.Engine;

/// <summary>A value that changes linearly towards a target, block by block.</summary>
internal struct Glide(float value)
{
    private float m_Target = value;
    private float m_Step;
    private int m_BlocksLeft;

    public float Value { get; private set; } = value;

    /// <param name="seconds">Duration of the change. Calling it again with the same target can only shorten it.</param>
    public void Follow(float target, float seconds)
    {
        var blocks = Math.Max(1, (int)MathF.Round(seconds * Mixer.SampleRate / Mixer.BlockLength));
        if (target != m_Target || blocks < m_BlocksLeft)
        {
            m_Target = target;
            m_BlocksLeft = blocks;
            m_Step = (target - Value) / m_BlocksLeft;
        }
        if (m_BlocksLeft > 0)
            Value = --m_BlocksLeft == 0 ? m_Target : Value + m_Step;
    }
}
