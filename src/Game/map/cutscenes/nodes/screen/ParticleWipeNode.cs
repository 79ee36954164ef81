using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades the whole screen to a colour and back, behind particles.</summary>
public sealed class ParticleWipeNode : BaseNode
{
    public WipeOnOff wipeOnOff;
    public Colour fadeColor = Colour.Black;

    /// <summary>Seconds, like the other times.</summary>
    public float fadeDelay;
    public float fadeLength = 1;

    /// <summary>Text id, or the text itself. Shown once the screen is covered.</summary>
    public NodeParam textLocId = new(BindingType.String);
    public float textDelay = 1;

    /// <summary>Template with particles.</summary>
    public SceneObject? particleFXPrefab;
    public bool showAudioFields;

    /// <summary>Played when the screen is covered.</summary>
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
