using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Number of complete keepsakes when the screen opens.</summary>
public sealed class MementosAutoUpdate : Component
{
    [Authored] internal Label m_CountText;

    public void UpdateCount() =>
        m_CountText.Text = StringUtils.FormatNumber(PlayerDataController.Instance.GetNumMementosComplete());

    protected override void Started() => UpdateCount();
}
