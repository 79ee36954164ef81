using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the button on the same object close its scene.</summary>
public sealed class CancelButton : Component
{
    private Button? m_Button;

    public void OnExit() => SceneManager.Instance.PopScene(SceneObject.Scene);

    protected override void Started()
    {
        m_Button = GetComponent<Button>();
        if (m_Button != null)
            m_Button.Clicked.Add(OnExit);
    }
}
