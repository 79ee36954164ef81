using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the button beside it close its scene.</summary>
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
