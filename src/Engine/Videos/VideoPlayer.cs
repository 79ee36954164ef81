using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Shows a <see cref="VideoClip"/> over everything else, and blocks input below it. Uses game time, so it pauses with
/// the game.
/// </summary>
public sealed class VideoPlayer : Component
{
    private const string State = "Video";

    public VideoClip? Clip;

    /// <summary>Starts whenever the component is enabled.</summary>
    public bool PlaysWhenEnabled;

    /// <summary>Lets the player end the film with a tap.</summary>
    public bool CanBeSkipped;

    /// <summary>
    /// Raised once for each <see cref="Play"/>, when the film has ended or was skipped, or when there is none. The last
    /// picture stays until the end of the frame.
    /// </summary>
    public EventList Ended = new();

    private SceneObject? m_Screen;
    private Animator? m_Animator;
    private SoundInstance? m_Sound;

    /// <summary>True when it can start without a delay.</summary>
    public bool IsPrepared => m_Screen != null;

    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; set; }

    /// <summary>Creates the objects of the film, still hidden. Otherwise <see cref="Play"/> does so.</summary>
    public void Prepare()
    {
        if (IsPrepared || Clip == null || Clip.Template == null || Clip.Length <= 0)
            return;
        m_Screen = SceneObject.Create(Clip.Name, transform: new CanvasTransform());
        m_Screen.IsActive = false;
        m_Screen.AddComponent<Canvas>().SortingOrder = int.MaxValue;
        m_Screen.AddComponent<CanvasRayCaster>();
        m_Screen.AddComponent<ClickEntry>().Clicked.Add(_ => SkipByTap());
        var ground = SceneObject.Create("Ground", m_Screen, new CanvasTransform
        {
            AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero,
        });
        ground.AddComponent<Image>().Colour = Colour.Black;

        m_Animator = Clip.Template.CopyUnder(m_Screen).AddComponent<Animator>();
        m_Animator.Data = new AnimatorData { Name = Clip.Name }.AddState(State, Clip.Movement);
    }

    public void Play()
    {
        Clear();
        Prepare();
        IsPlaying = true;
        if (m_Screen == null)
        {
            End();
            return;
        }
        m_Screen.IsActive = true;
        if (Clip!.Sound.Layers.Count == 0)
            return;
        m_Sound = new SoundInstance(SceneObject.Host.Sounds, Clip.Sound);
        m_Sound.Start();
    }

    /// <summary>Ends the film, even if the player may not skip it.</summary>
    public void Skip()
    {
        if (IsPlaying)
            End();
    }

    protected internal override void Enabled()
    {
        if (PlaysWhenEnabled)
            Play();
    }

    protected internal override void Frame()
    {
        if (!IsPlaying)
            return;
        // The film's objects were destroyed with their scene.
        if (m_Screen == null || m_Animator == null)
        {
            End();
            return;
        }
        m_Animator.Speed = IsPaused ? 0 : 1;
        if (m_Sound is not null)
            m_Sound.IsPaused = IsPaused || SceneObject.Host.Clock.TimeScale == 0;
        if (m_Animator.GetNormalisedTime() >= 1)
            End();
    }

    protected internal override void Disabled() => Clear();

    private void SkipByTap()
    {
        if (CanBeSkipped)
            Skip();
    }

    private void End()
    {
        Clear();
        Ended.Raise();
    }

    private void Clear()
    {
        IsPlaying = false;
        m_Sound?.Stop();
        m_Sound = null;
        if (m_Screen != null)
            m_Screen.Destroy();
        m_Screen = null;
    }
}
