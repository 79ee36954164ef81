namespace Marrowick.Engine;

/// <summary>The canvases at work.</summary>
public sealed class Canvases
{
    private readonly List<Canvas> m_Canvases = [];

    internal Canvases() { }

    /// <summary>Gives everything on all canvases its final place and size before the call returns.</summary>
    public void UpdateNow() => FollowScreen();

    internal void FollowScreen()
    {
        foreach (var canvas in m_Canvases)
            canvas.FollowScreen();
    }

    internal void Add(Canvas canvas) => m_Canvases.Add(canvas);

    internal void Remove(Canvas canvas) => m_Canvases.Remove(canvas);
}
