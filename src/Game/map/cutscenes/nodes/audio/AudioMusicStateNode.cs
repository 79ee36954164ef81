/*
 * Holds the settings of a cutscene step that changes the music state, and builds its title.
 * CreateRuntimeNode passes them to RuntimeAudioMusicStateNode, which does the work.
 */
namespace Marrowick.Game;

/// <summary>Changes the music.</summary>
public sealed class AudioMusicStateNode : BaseNode
{
    public NodeParam musicStateParam = new(BindingType.MusicState);
    public string bindingName = "";

    /// <summary>Restores the previous music when the cutscene ends.</summary>
    public bool resetMusicState;

    public override string WindowTitle
    {
        get
        {
            // A bound parameter gets its value only when the cutscene runs, so the title shows the
            // binding's name.
            var state = musicStateParam.isBoundValue
                ? musicStateParam.runtimeBindingName
                : musicStateParam.localValue.ToString();
            return $"Play Music State: <color=white>{state}</color>"
                + (bindingName.Length > 0 ? $" as <color=cyan>{bindingName}</color>" : "");
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAudioMusicStateNode(this);
}
