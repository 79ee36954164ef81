namespace Marrowick.Engine;

/// <summary>A number that goes straight to where it is wanted, block by block.</summary>
internal struct Glide(float value)
{
    private float m_Target = value;
    private float m_Step;
    private int m_BlocksLeft;

    public float Value { get; private set; } = value;

    /// <param name="seconds">
    /// In which it arrives, counted from the moment when the target changed, or when it was told to hurry.
    /// </param>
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
