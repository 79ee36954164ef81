using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Credits that scroll up the screen in a loop.</summary>
public sealed class CreditsMenu : Component
{
    private const string SongBank = "Credits_Music";
    private const string Song = "event:/music/credits/pimsy_song";
    private const string CloseSound = "event:/sfx/general_ui/modal_generic_dismiss_1";
    private const string CommentMark = ";";

    /// <summary>Number of taps on the logo, within <see cref="TapTime"/> of the first, that start the song.</summary>
    private const int TapsForSong = 3;

    private const float TapTime = 2;

    /// <summary>Seconds before the end of the song at which the previous music returns.</summary>
    private const float SongOverlap = 2;

    /// <summary>
    /// One entry per line: a text, a text id, or nothing. Lines that begin with a semicolon are comments.
    /// </summary>
    [Authored] internal TextAsset creditsTextAsset;

    /// <summary>Parent of the lines, centred in the visible area.</summary>
    [Authored] internal CanvasTransform scrollObjectRoot;

    [Authored] internal WindowMotion m_Window;
    [Authored] internal Label textLineToClone;
    [Authored] internal Sprite headerSprite;

    /// <summary>Canvas units per second.</summary>
    [Authored] internal float scrollSpeed = 50;

    private string[] m_TextLines = [];
    private int m_NextLineToShow;

    /// <summary>Bottom edge of the lines created so far.</summary>
    private float m_ContentBottomEdgeY;

    /// <summary>Null while no finger is down.</summary>
    private float? m_LastInputYPos;

    private int m_LogoTapCount;
    private MusicManager.MusicState m_PreviousMusicState;

    private float localScreenTop => ((CanvasTransform)scrollObjectRoot.SceneObject.Parent!.Transform).Size.Y / 2;

    private float localScreenBot => -localScreenTop;

    /// <summary>Scrolls from the beginning.</summary>
    public void Restart()
    {
        scrollObjectRoot.SceneObject.DetachAndDestroyChildren();
        m_NextLineToShow = 0;
        var place = new CanvasTransform();
        var header = SceneObject.Create("header", scrollObjectRoot.SceneObject, place);
        // Separate objects, because an object can have only one element: the logo or the touch area.
        var logo = SceneObject.Create("logo", header, new CanvasTransform()).AddComponent<Image>();
        logo.Sprite = headerSprite;
        logo.TakeNativeSize();
        place.Size = logo.Transform.Size;
        header.AddComponent<TouchArea>();
        header.AddComponent<Button>().Clicked.Add(OnLogoButton);
        m_ContentBottomEdgeY = localScreenBot;
        PutBelow(place);
    }

    public void ScrollUp()
    {
        var step = TakeStep();
        m_ContentBottomEdgeY += step;
        foreach (var child in scrollObjectRoot.SceneObject.Children.ToArray())
        {
            var place = (CanvasTransform)child.Transform;
            place.AnchoredPosition += new Vector2(0, step);
            if (place.AnchoredPosition.Y - place.Size.Y > localScreenTop)
                child.DestroyNow();
        }
    }

    /// <summary>Creates lines until the screen is full.</summary>
    public void AddNewLines()
    {
        while (m_NextLineToShow < m_TextLines.Length && m_ContentBottomEdgeY > localScreenBot)
        {
            var line = m_TextLines[m_NextLineToShow++].Trim();
            if (!line.StartsWith(CommentMark, StringComparison.Ordinal))
                AddLine(scrollObjectRoot.SceneObject, textLineToClone.SceneObject, line);
        }
    }

    public void OnLogoButton()
    {
        m_LogoTapCount++;
        DelayedCallbackExecutor.Instance.Add(() => m_LogoTapCount = 0, TapTime);
        if (m_LogoTapCount < TapsForSong || MusicManager.Instance.CurrentMusicState == MusicManager.MusicState.PimsySong)
            return;
        m_LogoTapCount = 0;
        var before = MusicManager.Instance.CurrentMusicState;
        AudioBankUtils.Instance.LoadBank(SongBank, isLoaded =>
        {
            // The player may have closed the screen meanwhile.
            if (isLoaded && Live.Exists(this))
                PlaySong(before);
        });
    }

    public void OnCloseButton()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(CloseSound);
        MusicManager.Instance.PlayMusicState(m_PreviousMusicState);
        m_Window.CloseThen(() => m_Window.LeaveScene());
    }

    protected override void Started()
    {
        m_TextLines = creditsTextAsset.Text.Split('\n');
        SceneNodeView.SetActive(textLineToClone, false);
        Restart();
        m_PreviousMusicState = MusicManager.Instance.CurrentMusicState;
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButton, false);
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);

    protected override void Frame()
    {
        ScrollUp();
        AddNewLines();
        if (scrollObjectRoot.SceneObject.Children.Count == 0 && m_NextLineToShow >= m_TextLines.Length)
            Restart();
    }

    private static void PlaySong(MusicManager.MusicState before)
    {
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.PimsySong);
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (MusicManager.Instance.CurrentMusicState == MusicManager.MusicState.PimsySong)
                MusicManager.Instance.PlayMusicState(before);
        }, AudioManager.Instance.GetEventLength(Song) - SongOverlap);
    }

    /// <summary>Distance for this frame. Dragging moves the lines up only, and a resting finger stops them.</summary>
    private float TakeStep()
    {
        float? finger = null;
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch.IsDown && !touch.IsFromWheel)
                finger ??= touch.Position.Y / scrollObjectRoot.SceneObject.FindAbove<Canvas>()!.ScaleFactor;
        }
        var before = m_LastInputYPos;
        m_LastInputYPos = finger;
        return finger is { } now ? Math.Max(0, now - (before ?? now)) : scrollSpeed * Runtime.Clock.FrameTime;
    }

    private void AddLine(SceneObject root, SceneObject template, string line)
    {
        var added = template.CopyUnder(root);
        added.IsActive = true;
        added.GetComponent<Label>()!.Text = line.Length == 0 ? " "
            : StringManager.Instance.HasString(line) ? StringManager.Instance.GetString(line)
            : line;
        var place = (CanvasTransform)added.Transform;
        place.LayOutNow();
        PutBelow(place);
    }

    private void PutBelow(CanvasTransform place)
    {
        place.Pivot = new Vector2(0.5f, 1);
        place.AnchoredPosition = new Vector2(0, m_ContentBottomEdgeY);
        m_ContentBottomEdgeY -= place.Size.Y;
    }
}
