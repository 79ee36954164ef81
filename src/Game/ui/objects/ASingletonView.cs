using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows what a manager knows. A scene may bring the manager along, with settings of its own.</summary>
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
