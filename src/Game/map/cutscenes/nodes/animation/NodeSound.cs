using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sound of an animation. It starts once per cutscene, however often the animation plays.</summary>
internal sealed class NodeSound(NodeParam path, string bindingName)
{
    private AudioEventInstance? m_Instance;
    private bool m_IsBound;

    public void Start(RuntimeMapCutscene run, SceneObject source)
    {
        if (m_Instance is null && run.ReadOrNull(path)?.fmodEventRefValue is { Length: > 0 } sound)
            m_Instance = AudioManager.Instance.PlaySound(sound, obj: source);
    }

    /// <summary>Makes the sound available to other nodes by name.</summary>
    public void Bind(RuntimeMapCutscene run)
    {
        if (!m_IsBound)
            run.SetRuntimeBinding(bindingName, new BindingValue(m_Instance));
        m_IsBound = true;
    }
}
