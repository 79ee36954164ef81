using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The names of all who have a part in the game. They run up the screen, and begin anew at the end.</summary>
public sealed class CreditsMenu : Component
{
    private const string SongBank = "Credits_Music";
    private const string Song = "event:/music/credits/pimsy_song";
    private const string CloseSound = "event:/sfx/general_ui/modal_generic_dismiss_1";
    private const string CommentMark = ";";

    /// <summary>So many on the logo, within <see cref="TapTime"/> of the first, play the song.</summary>
    private const int TapsForSong = 3;

    private const float TapTime = 2;

    /// <summary>Seconds before the end of the song at which the music from before comes back.</summary>
    private const float SongOverlap = 2;

    /// <summary>A line each: a text, the id of one, or nothing. What begins with a semicolon is left out.</summary>
    [Authored] internal TextAsset? creditsTextAsset;

    /// <summary>Holds the lines, in the middle of the part of the screen where they can be seen.</summary>
    [Authored] internal CanvasTransform? scrollObjectRoot;

    [Authored] internal WindowMotion? m_Window;
    [Authored] internal Label? textLineToClone;
    [Authored] internal Sprite? headerSprite;

    /// <summary>Units of the canvas in a second.</summary>
    [Authored] internal float scrollSpeed = 50;

    private string[] textLines = [];
    private int nextLineToShow;

    /// <summary>Of all that has been laid out so far.</summary>
    private float contentBottomEdgeY;

    /// <summary>Null while no finger is down.</summary>
    private float? lastInputYPos;

    private int logoTapCount;
    private MusicManager.MusicState previousMusicState;

    private float localScreenTop => ((CanvasTransform)scrollObjectRoot!.SceneObject.Parent!.Transform).Size.Y / 2;

    private float localScreenBot => -localScreenTop;

    /// <summary>From the beginning.</summary>
    public void Restart()
    {
        if (scrollObjectRoot == null)
            return;
        scrollObjectRoot.SceneObject.DetachAndDestroyChildren();
        nextLineToShow = 0;
        var place = new CanvasTransform();
        var header = SceneObject.Create("header", scrollObjectRoot.SceneObject, place);
        var logo = header.AddComponent<Image>();
        logo.Sprite = headerSprite;
        logo.TakeNativeSize();
        header.AddComponent<Button>().Clicked.Add(OnLogoButton);
        contentBottomEdgeY = localScreenBot;
        PutBelow(place);
    }

    public void ScrollUp()
    {
        if (scrollObjectRoot == null)
            return;
        var step = TakeStep();
        contentBottomEdgeY += step;
        foreach (var child in scrollObjectRoot.SceneObject.Children.ToArray())
        {
            var place = (CanvasTransform)child.Transform;
            place.AnchoredPosition += new Vector2(0, step);
            if (place.AnchoredPosition.Y - place.Size.Y > localScreenTop)
                child.DestroyNow();
        }
    }

    /// <summary>As many as the screen has room for.</summary>
    public void AddNewLines()
    {
        if (scrollObjectRoot == null || textLineToClone == null)
            return;
        while (nextLineToShow < textLines.Length && contentBottomEdgeY > localScreenBot)
        {
            var line = textLines[nextLineToShow++].Trim();
            if (!line.StartsWith(CommentMark, StringComparison.Ordinal))
                AddLine(scrollObjectRoot.SceneObject, textLineToClone.SceneObject, line);
        }
    }

    public void OnLogoButton()
    {
        logoTapCount++;
        DelayedCallbackExecutor.Instance.Add(() => logoTapCount = 0, TapTime);
        if (logoTapCount < TapsForSong || MusicManager.Instance.CurrentMusicState == MusicManager.MusicState.PimsySong)
            return;
        logoTapCount = 0;
        var before = MusicManager.Instance.CurrentMusicState;
        AudioBankUtils.Instance.LoadBank(SongBank, isLoaded =>
        {
            // The player may have left meanwhile.
            if (isLoaded && Live.Exists(this))
                PlaySong(before);
        });
    }

    public void OnCloseButton()
    {
        if (m_Window == null || m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(CloseSound);
        MusicManager.Instance.PlayMusicState(previousMusicState);
        m_Window.CloseThen(() => m_Window.LeaveScene());
    }

    protected override void Started()
    {
        textLines = creditsTextAsset == null ? [] : creditsTextAsset.Text.Split('\n');
        SceneNodeView.SetActive(textLineToClone, false);
        Restart();
        previousMusicState = MusicManager.Instance.CurrentMusicState;
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButton, false);
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);

    protected override void Frame()
    {
        ScrollUp();
        AddNewLines();
        if (scrollObjectRoot != null
            && scrollObjectRoot.SceneObject.Children.Count == 0
            && nextLineToShow >= textLines.Length)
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

    /// <summary>A finger pushes the lines up, and never down. While it rests they rest too.</summary>
    private float TakeStep()
    {
        float? finger = null;
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch.IsDown && !touch.IsFromWheel)
                finger ??= touch.Position.Y / scrollObjectRoot!.SceneObject.FindAbove<Canvas>()!.ScaleFactor;
        }
        var before = lastInputYPos;
        lastInputYPos = finger;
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
        place.AnchoredPosition = new Vector2(0, contentBottomEdgeY);
        contentBottomEdgeY -= place.Size.Y;
    }
}
