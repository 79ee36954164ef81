using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays the state of a manager. A scene can contain its own instance with other settings.</summary>
public abstract class ASingletonView<T> : Component where T : ASingleton<T>, new()
{
    [Authored] internal T? m_Controller;

    public T? Controller => m_Controller;

    protected override void Enabled()
    {
        if (m_Controller is not null)
            ASingleton<T>.Provide(m_Controller);
        m_Controller = ASingleton<T>.Instance;
    }
}
