using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the progress marker above a construction while it is visible.</summary>
public sealed class ConstructionDooberRoot : Component
{
    [Authored] internal SceneObject constructionDooberPrefab;

    private SceneObject? m_Doober;

    protected override void Enabled()
    {
        if (m_Doober == null)
            m_Doober = constructionDooberPrefab.CopyUnder(SceneObject);
    }

    protected override void Disabled()
    {
        if (m_Doober != null)
            m_Doober.Destroy();
        m_Doober = null;
    }
}
