using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sparks on a canvas. The object is active only while they fly.</summary>
public sealed class CelebrationBurst : Component
{
    public const string Clip = "burst";

    [Authored] internal CanvasFlashAnimController m_Animation;

    /// <summary>Raised when all sparks are gone.</summary>
    public event Action? Finished;

    public void Play()
    {
        SceneNodeView.SetActive(this, true);
        m_Animation.Init();
        m_Animation.Play(Clip, playLooped: false);
    }

    protected override void Enabled() => m_Animation.OnLabelEndedEvent += OnEnded;

    protected override void Disabled() => m_Animation.OnLabelEndedEvent -= OnEnded;

    private void OnEnded(CanvasFlashAnimController animation, string label)
    {
        SceneNodeView.SetActive(this, false);
        InvokeUtils.ProtectedInvoke(Finished);
    }
}
