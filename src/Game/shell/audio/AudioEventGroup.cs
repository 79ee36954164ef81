using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Group of sounds with a common volume and pause state, which also apply to sounds added later.</summary>
public sealed class AudioEventGroup
{
    private readonly HashSet<AudioEventInstance> m_EventList = [];
    private readonly SoundBus m_Bus;

    internal AudioEventGroup(SoundGroup group)
    {
        SoundGroup = group;
        m_Bus = group == SoundGroup.Music ? Runtime.Sounds.Music : Runtime.Sounds.Effects;
    }

    public SoundGroup SoundGroup { get; }

    public bool Paused
    {
        get => m_Bus.IsPaused;
        set => m_Bus.IsPaused = value;
    }

    /// <summary>At 0 the sounds continue silently.</summary>
    public float Volume
    {
        get => m_Bus.Volume;
        set => m_Bus.Volume = value;
    }

    /// <summary>Sounds that are playing.</summary>
    internal IReadOnlyCollection<AudioEventInstance> Events => m_EventList;

    public void Add(AudioEventInstance? instance)
    {
        if (instance is not null)
            m_EventList.Add(instance);
    }

    public void Remove(AudioEventInstance? instance)
    {
        if (instance is not null)
            m_EventList.Remove(instance);
    }
}
