using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades the whole screen to a colour behind something that flies, or back.</summary>
public sealed class ParticleWipeNode : BaseNode
{
    public WipeOnOff wipeOnOff;
    public Colour fadeColor = Colour.Black;

    /// <summary>Seconds, like the other times.</summary>
    public float fadeDelay;
    public float fadeLength = 1;

    /// <summary>Seen once it is closed: a text by its id, or as it is.</summary>
    public NodeParam textLocId = new(BindingType.String);
    public float textDelay = 1;

    /// <summary>A template with particles.</summary>
    public SceneObject? particleFXPrefab;
    public bool showAudioFields;

    /// <summary>When it is closed.</summary>
    public NodeParam stingerSfx = new(BindingType.FMODEventRef);
    public NodeParam musicState = new(BindingType.MusicState);
    public NodeParam activitySfx = new(BindingType.FMODEventRef);
    public float delayedActivitySfxStart;
    public string activitySfxBindingName = "";
    public bool restoreMusicVolumeIfDipped = true;

    public enum WipeOnOff
    {
        ON = 0,
        OFF = 1,
    }

    public override string WindowTitle => $"Particle Wipe: {wipeOnOff}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeParticleWipeNode(this);
}
