using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Marrowick.Engine;

/// <summary>A desktop window, or an off-screen picture, with OpenGL.</summary>
/// <remarks>
/// Belongs to the thread that created it, which on some systems must be the program's first. Only one thread at a time
/// can have windows.
/// </remarks>
public sealed unsafe class SdlWindow : IWindow
{
    /// <summary>In desktop units. Texts would be unreadable in a smaller window.</summary>
    private const int LeastWidth = 640, LeastHeight = 400;

    private readonly SdlEventReader m_Reader = new();
    private readonly bool m_IsOffscreen;
    private readonly SDL_Window* m_Window;
    private readonly SDL_GLContextState* m_Context;
    private readonly GlGraphics? m_Graphics;
    private bool m_TakesText;
    private Rect m_TypingArea;
    private bool m_IsDisposed;

    /// <exception cref="MissingPlatformException">There is no desktop, or no OpenGL 3.3.</exception>
    public SdlWindow(WindowOptions options)
    {
        m_IsOffscreen = options.IsOffscreen;
        StartVideo(options);
        try
        {
            m_Window = Open(options);
            m_Context = SDL_GL_CreateContext(m_Window);
            if (m_Context is null)
                throw NoOpenGl(options.IsOffscreen);
            // Disables vsync: the game keeps its own frame rate, and waiting for the display could slow it down.
            SDL_GL_SetSwapInterval(0);
            m_Graphics = new GlGraphics(GL.GetApi(name => SDL_GL_GetProcAddress(name)), options.Background, options.Surround);
            m_Graphics.Begin(Size.Width, Size.Height);
            Present();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public (int Width, int Height) Size => (Area.Width, Area.Height);

    /// <summary>Size in desktop units, and whether the window fills the screen.</summary>
    public (int Width, int Height, bool IsMaximized) Shape
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(m_Window, &width, &height);
            return (width, height, (SDL_GetWindowFlags(m_Window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0);
        }
    }

    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(m_Window));
            return mode is not null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
        }
    }

    public IGraphics Graphics => m_Graphics!;

    public bool TakesText
    {
        get => m_TakesText;
        set
        {
            if (m_TakesText == value)
                return;
            m_TakesText = value;
            _ = value ? SDL_StartTextInput(m_Window) : SDL_StopTextInput(m_Window);
        }
    }

    public Rect TypingArea
    {
        set
        {
            if (m_TypingArea == value)
                return;
            m_TypingArea = value;
            var place = Area.ToDesktop(value);
            var area = new SDL_Rect
            {
                x = (int)place.X, y = (int)place.Y, w = Math.Max(1, (int)place.Width), h = (int)place.Height,
            };
            SDL_SetTextInputArea(m_Window, &area, 0);
        }
    }

    public string? ClipboardText
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value ?? "");
    }

    private WindowArea Area
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(m_Window, &width, &height);
            return new WindowArea(width, height, SDL_GetWindowPixelDensity(m_Window));
        }
    }

    public void TakeEvents(Action<PlatformEvent> take)
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            // No frame is drawn while the game is in the background, but a covered part of the window may become
            // visible.
            if (happened.Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED)
                Present();
            else if (m_Reader.Read(happened, Area) is { } known)
                take(known);
        }
    }

    public void Present()
    {
        if (m_IsOffscreen)
        {
            m_Graphics!.Finish();
            return;
        }
        m_Graphics!.Show(Area);
        SDL_GL_SwapWindow(m_Window);
    }

    public void Resize(int width, int height)
    {
        var density = Area.Density;
        SDL_SetWindowSize(m_Window, (int)(width / density), (int)(height / density));
    }

    public void ComeToFront()
    {
        if ((SDL_GetWindowFlags(m_Window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL_RestoreWindow(m_Window);
        SDL_RaiseWindow(m_Window);
    }

    /// <summary>Does nothing off-screen, where nobody would see the page.</summary>
    public bool OpenPage(Uri page) => !m_IsOffscreen && SDL_OpenURL(page.AbsoluteUri);

    public void Dispose()
    {
        if (m_IsDisposed)
            return;
        m_IsDisposed = true;
        m_Graphics?.Dispose();
        if (m_Context is not null)
            SDL_GL_DestroyContext(m_Context);
        if (m_Window is not null)
            SDL_DestroyWindow(m_Window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void StartVideo(WindowOptions options)
    {
        try
        {
            // Desktops show this name in lists of programs and sounds, instead of the runtime's.
            if (options.Title != "")
                SDL_SetAppMetadata(options.Title, null, options.Title);
            if (options.IsOffscreen)
                SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
            else
                SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
            // By default some desktops stop compositing for a game, which is only right in full screen.
            SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
            // With XInput2, X11 reports a short click twice under some window managers. Without it, touch screens act
            // as a mouse there.
            SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
            // Otherwise Windows may only let the taskbar blink when the game is started a second time.
            SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1"u8);
            // The game itself shows text that an input method is composing.
            SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
            using var quiet = new QuietConsole();
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
                return;
        }
        catch (DllNotFoundException fault)
        {
            throw new MissingPlatformException(
                "The window library SDL 3 is missing or does not suit this system. It comes with the game:"
                + " copy that anew, or start it on a newer system.", fault);
        }
        throw Lack(options.IsOffscreen,
            $"There is no desktop to open a window on ({SDL_GetError()}). Start the game from a graphical session.");
    }

    private static SDL_Window* Open(WindowOptions options)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        var (width, height) = options.IsOffscreen ? options.Size ?? (1600, 1000) : FittingSize(options.Size);
        var window = SDL_CreateWindow(options.Title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (options.IsMaximized ? SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : 0));
        if (window is null)
            throw NoOpenGl(options.IsOffscreen);
        SDL_SetWindowAspectRatio(window, WindowArea.Narrowest, WindowArea.Widest);
        if (!options.IsOffscreen)
            SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        if (options.Icon is not null)
            SetIcon(window, options.Icon);
        return window;
    }

    private static void SetIcon(SDL_Window* window, string file)
    {
        var picture = SDL_LoadPNG(file);
        if (picture is null)
            return;
        SDL_SetWindowIcon(window, picture);
        SDL_DestroySurface(picture);
    }

    /// <summary>
    /// Returns the wanted size, as far as the screen has room for it, or else nine tenths of the screen with an aspect
    /// ratio of 16:10.
    /// </summary>
    private static (int Width, int Height) FittingSize((int Width, int Height)? wanted)
    {
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free))
            return wanted ?? (1280, 800);
        if (wanted is { } size)
            return (Math.Min(size.Width, free.w), Math.Min(size.Height, free.h));
        var height = (int)(0.9f * Math.Min(free.h, free.w / 1.6f));
        return ((int)(height * 1.6f), height);
    }

    private static MissingPlatformException NoOpenGl(bool isOffscreen) => Lack(isOffscreen,
        $"OpenGL 3.3 is missing ({SDL_GetError()}). Install the driver of the graphics card"
        + (OperatingSystem.IsLinux() ? ", or draw without one: sudo apt-get install libgl1-mesa-dri" : "."),
        "OpenGl");

    /// <summary>Names the missing system libraries, if that can be the cause, and otherwise the given reason.</summary>
    private static MissingPlatformException Lack(bool isOffscreen, string reason, string textId = "")
    {
        var packages = isOffscreen || HasDesktop() ? SystemLibraries.MissingPackages(forWindows: !isOffscreen) : [];
        if (packages is [])
            return new MissingPlatformException(reason) { TextId = textId };
        var names = string.Join(' ', packages);
        return new MissingPlatformException(
            $"System libraries are missing. On Debian or Ubuntu, install them: sudo apt-get install {names}")
        {
            TextId = "Packages", Subject = names,
        };
    }

    private static bool HasDesktop() =>
        Environment.GetEnvironmentVariable("DISPLAY") is not (null or "")
        || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is not (null or "");
}
