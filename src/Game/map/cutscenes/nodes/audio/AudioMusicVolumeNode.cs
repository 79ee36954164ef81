/*
 * Holds the target, duration and curve of a music fade, which RuntimeAudioMusicVolumeNode carries
 * out.
 */
namespace Marrowick.Game;

/// <summary>Changes the music volume permanently.</summary>
public sealed class AudioMusicVolumeNode : BaseNode
{
    public float targetVolume = 1;

    /// <summary>Seconds.</summary>
    public float tweenTime;
    public ValueTween.Type tweenType;

    /// <summary>
    /// A time of 0 or less means an immediate change, as at runtime. Invariant formatting writes
    /// 0.5 with a point in every culture.
    /// </summary>
    public override string WindowTitle => tweenTime <= 0
        ? FormattableString.Invariant($"Set music volume to <color=white>{targetVolume}</color>")
        : FormattableString.Invariant($"Tween music volume to <color=white>{targetVolume}</color> over ")
            + FormattableString.Invariant($"<color=white>{tweenTime}</color> sec via <color=white>{tweenType}</color>");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAudioMusicVolumeNode(this);
}
